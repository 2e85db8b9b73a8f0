// A thousand agents fill a disc and swap sides, so that all meet in the centre. A step must take less than 0.6 ms.
#include <benchmark/benchmark.h>

#include <cmath>
#include <numbers>
#include <vector>

#include "entities/navigation/simulator.h"

namespace game {
namespace {

void changeSides(benchmark::State& state) {
  constexpr float speed = 3, frame = 1.0f / 60;
  constexpr int steps = 1800;  // by then most agents are on the other side
  struct TestAgent {
    AgentId id;
    engine::Vec2 goal;
  };
  for (auto _ : state) {
    state.PauseTiming();
    Simulator crowd;
    std::vector<TestAgent> agents;
    for (int i = 0; i < state.range(0); ++i) {  // a sunflower spiral, about 1.1 units apart
      const float number = static_cast<float>(i) + 0.5f,
                  angle = number * 2 * std::numbers::pi_v<float> * 0.618034f;
      const engine::Vec2 position = 0.66f * std::sqrt(number) * engine::Vec2{std::cos(angle), std::sin(angle)};
      agents.push_back({crowd.addAgent(position, 0.5f, speed), -position});
    }
    state.ResumeTiming();
    for (int step = 0; step < steps; ++step) {
      for (const TestAgent& agent : agents) {
        const engine::Vec2 way = agent.goal - crowd.getAgentPosition(agent.id);
        const float distance = glm::length(way);
        crowd.setAgentPrefVelocity(agent.id, distance > speed * frame ? way * (speed / distance) : way / frame);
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
