// A step of a thousand walkers who fill a disc and change sides, so that all meet in the middle: less than 0.6 ms.
#include <benchmark/benchmark.h>

#include <cmath>
#include <numbers>
#include <vector>

#include "entities/navigation/simulator.h"

namespace game {
namespace {

void changeSides(benchmark::State& state) {
  constexpr float speed = 3, frame = 1.0f / 60;
  constexpr int steps = 1800;  // after that most are on the other side
  struct Walker {
    AgentId id;
    engine::Vec2 goal;
  };
  for (auto _ : state) {
    state.PauseTiming();
    Simulator crowd;
    std::vector<Walker> walkers;
    for (int i = 0; i < state.range(0); ++i) {  // as the seeds of a sunflower: 1.1 units apart
      const float number = static_cast<float>(i) + 0.5f,
                  angle = number * 2 * std::numbers::pi_v<float> * 0.618034f;
      const engine::Vec2 place = 0.66f * std::sqrt(number) * engine::Vec2{std::cos(angle), std::sin(angle)};
      walkers.push_back({crowd.addAgent(place, 0.5f, speed), -place});
    }
    state.ResumeTiming();
    for (int step = 0; step < steps; ++step) {
      for (const Walker& walker : walkers) {
        const engine::Vec2 way = walker.goal - crowd.getAgentPosition(walker.id);
        const float distance = glm::length(way);
        crowd.setAgentPrefVelocity(walker.id, distance > speed * frame ? way * (speed / distance) : way / frame);
      }
      crowd.doStep(frame);
    }
  }
  state.counters["a step, s"] = benchmark::Counter(static_cast<double>(steps * state.iterations()),
                                                   benchmark::Counter::kIsRate | benchmark::Counter::kInvert);
}
BENCHMARK(changeSides)->Arg(1000)->Arg(100)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace game
