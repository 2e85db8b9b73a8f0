// The fullest possible fight: 100 monsters without rigs chase a hero who walks in circles between six walls. A
// frame must take less than 0.7 ms and must not allocate. Four times as many monsters may take four times as long.
#include <benchmark/benchmark.h>

#include "engine/core/allocations.h"
#include "support/fight.h"

namespace game {
namespace {

struct FullRoom : Fight {
  std::vector<BaseActor*> monsters;
  int ticks = 0;

  explicit FullRoom(int count) {
    content.write("ResActor", R"([{"id": 1, "name": "hero", "actorType": "Hero", "cmdMapperID": 1},
      {"id": 7, "name": "mob", "hp": 1000, "movespeed": 3, "radius": 0.4, "presetActionPool": [7001]}])");
    content.write("ResAction", R"([{"id": 7001, "allTime": 500}])");
    start();
    makeRoom({28, 20}, {{{-8, 5}, {4, 1}},
                        {{8, 5}, {4, 1}},
                        {{-8, -5}, {1, 4}},
                        {{8, -5}, {1, 4}},
                        {{0, 6}, {2, 2}},
                        {{0, -6}, {2, 2}}});
    hero();
    for (int i = 0; i < count; ++i) monsters.push_back(&enemy(7, {-13 + i % 26, -9 + i / 26 % 18}));
    frames(120);  // Let all monsters finish scaling in.
  }

  // Stands in for the monster AI: each monster retargets the hero every 0.3 s, staggered over the frames.
  void think() {
    const float angle = static_cast<float>(++ticks) / 60;
    hero().RePos({std::cos(angle) * 4, 0, std::sin(angle) * 3});
    for (std::size_t i = static_cast<std::size_t>(ticks % 18); i < monsters.size(); i += 18)
      monsters[i]->targeting.SetTargetPos(hero().position(), FindSimilarNodeType::Cross);
  }
};

void battleTick(benchmark::State& state) {
  FullRoom room(static_cast<int>(state.range(0)));
  for (int i = 0; i < 300; ++i) room.think(), room.frame();
  const long before = engine::allocations();
  for (auto _ : state) {
    room.think();
    room.frame();
  }
  if (engine::allocations() != before) state.SkipWithError("it allocates");
}
BENCHMARK(battleTick)->Arg(100)->Arg(200)->Arg(400)->Iterations(600)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace game
