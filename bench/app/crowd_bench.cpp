// A whole frame of a busy fight at 540x960, drawn without a display: 25 rigs with their edge light, the room and
// its lamps, and 500 particles. The median is the figure to watch.
#include <benchmark/benchmark.h>
#include <epoxy/gl.h>

#include <algorithm>
#include <chrono>
#include <vector>

#include "app/scenes/rigs_scene.h"
#include "app/types.h"
#include "engine/draw/renderer.h"
#include "engine/draw/window.h"
#include "engine/engine.h"

namespace game {
namespace {

void crowd(benchmark::State& state) {
  constexpr int width = 540, height = 960;
  const auto window = engine::Window::open({.title = "crowd", .width = width, .height = height, .hidden = true});
  if (!window) return state.SkipWithError("there is no OpenGL here");
  engine::Engine engine({.content = CONTENT_FOLDER, .width = width, .height = height});
  engine::Renderer renderer;
  addGameTypes(engine.types);
  const auto scene = openCrowdScene(engine);
  engine.hooks.game = [&] { scene->frame(); };
  const auto frame = [&] {
    engine.frame();
    renderer.draw(engine.drawList(), width, height);
    glFinish();
  };
  for (int i = 0; i < 60; ++i) frame();
  std::vector<double> times;
  double particles = 0;
  for (auto _ : state) {
    const auto begin = std::chrono::steady_clock::now();
    frame();
    times.push_back(std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - begin).count());
    particles += static_cast<double>(scene->liveParticles());
  }
  std::ranges::sort(times);
  state.counters["particles"] = {particles, benchmark::Counter::kAvgIterations};
  state.counters["5th ms"] = times[times.size() / 20];  // what a busy machine disturbs least
  state.counters["median ms"] = times[times.size() / 2];
  state.counters["99th ms"] = times[times.size() * 99 / 100];
}
BENCHMARK(crowd)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(600);

}  // namespace
}  // namespace game
