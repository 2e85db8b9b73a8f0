// Three skills with all their upgrades, once for each of the `builds`. Against 30 monsters, the median battle tick
// must take less than 0.5 ms. In a full room, 99 of 100 frames at 540x960 must take less than 16.7 ms.
#include <benchmark/benchmark.h>
#include <epoxy/gl.h>

#include <algorithm>
#include <chrono>
#include <iterator>
#include <string>
#include <vector>

#include "app/scenes/skills/builds.h"
#include "app/scenes/test_scene.h"
#include "engine/draw/renderer.h"
#include "engine/draw/window.h"
#include "engine/engine.h"

namespace game {
namespace {

// Times each build twice: the scene's tick alone, and a whole drawn frame. openWarm opens a test
// scene for the build that the benchmark's argument selects, hooks it into the engine and runs
// 1800 frames before anything is measured. The samples then go into a Timings, whose report turns
// them into two counters. The hooks hold plain pointers or references, so the scene and the
// Timings must live as long as frames are run.
class Timings {
 public:
  template <class Work>
  void measure(Work work) {
    const auto begin = std::chrono::steady_clock::now();
    work();
    times_.push_back(std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - begin).count());
  }

  void report(benchmark::State& state) {
    std::ranges::sort(times_);
    // Both figures are positions in the sorted list: 1800 ticks give 900 and 1782, 900 frames give
    // 450 and 891. There must be at least one sample, as an empty list has no element to read.
    state.counters["median ms"] = times_[times_.size() / 2];
    state.counters["99th ms"] = times_[times_.size() * 99 / 100];
  }

 private:
  std::vector<double> times_;
};

std::unique_ptr<TestScene> openWarm(std::string_view name, engine::Engine& engine, benchmark::State& state) {
  const std::string build(builds[state.range(0)].name);
  state.SetLabel(build);
  auto scene = openTestScene(name, engine, {.show = build});
  engine.hooks.game = [running = scene.get()] { running->frame(); };
  for (int i = 0; i < 1800; ++i) engine.frame();
  return scene;
}

void buildTick(benchmark::State& state) {
  engine::Engine engine({.content = CONTENT_FOLDER});
  const auto scene = openWarm("build-crowd", engine, state);
  Timings ticks;
  // Replaces the hook from openWarm, so that a sample covers only the scene's own frame and not
  // the rest of engine.frame.
  engine.hooks.game = [&] { ticks.measure([&] { scene->frame(); }); };
  for (auto _ : state) engine.frame();
  ticks.report(state);
}
BENCHMARK(buildTick)->DenseRange(0, std::ssize(builds) - 1)->Unit(benchmark::kMillisecond)->Iterations(1800);

void buildFrame(benchmark::State& state) {
  constexpr int width = 540, height = 960;
  const auto window = engine::Window::open({.title = "build", .width = width, .height = height, .hidden = true});
  if (!window) return state.SkipWithError("there is no OpenGL here");
  engine::Engine engine({.content = CONTENT_FOLDER, .width = width, .height = height});
  engine::Renderer renderer;
  const auto scene = openWarm("build", engine, state);
  // glFinish blocks until the GPU is done, so a sample includes the drawing itself and not just
  // the issuing of commands.
  const auto frame = [&] {
    engine.frame();
    renderer.draw(engine.drawList(), width, height);
    glFinish();
  };
  for (int i = 0; i < 120; ++i) frame();  // The first frames upload textures and compile shaders.
  Timings frames;
  for (auto _ : state) frames.measure(frame);
  frames.report(state);
}
BENCHMARK(buildFrame)
    ->DenseRange(0, std::ssize(builds) - 1)
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime()
    ->Iterations(900);

}  // namespace
}  // namespace game
