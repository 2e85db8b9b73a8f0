// The effects of a busy fight, without actors: ten hits, deaths and warnings per second, all simulated and queued
// for drawing. Once the pools are filled, nothing allocates.
#include <benchmark/benchmark.h>

#include "engine/assets/assets.h"
#include "engine/core/allocations.h"
#include "engine/draw/draw_list.h"
#include "engine/world/render_queue.h"
#include "presentation/effects/effect_manager.h"
#include "support/test_game.h"

namespace game {
namespace {

void fight(benchmark::State& state) {
  TestGame game;
  EffectManager& effects = game.effects;
  engine::RenderQueue queue;
  engine::DrawList list;
  std::size_t vertices = 0;
  int frames = 0;
  const auto frame = [&] {
    static constexpr std::string_view names[] = {"Fx_hit_light", "Fx_hit_heavy", "Fx_death_burst", "Fx_roll_dust"};
    if (frames++ % 6 == 0) effects.playEffect(names[frames / 6 % 4]);
    if (frames % 60 == 0) effects.playEffect("Fx_warning_circle", {.lifeTimeS = 1});
    game.frame();
    queue.begin({});
    effects.draw(queue);
    list.clear({});
    queue.finish(list);
    vertices = std::max(vertices, list.vertices().size());
  };
  for (int i = 0; i < 1200; ++i) frame();
  const long before = engine::allocations();
  for (auto _ : state) frame();
  state.counters["allocations"] = static_cast<double>(engine::allocations() - before);
  state.counters["most vertices"] = static_cast<double>(vertices);
}
BENCHMARK(fight)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace game
