// The worst-case fight: 300 shots fly through 100 monsters, each with two hurt boxes and a weak point. Positioning
// all colliders and finding all contacts must take less than 0.3 ms per frame and must not allocate.
#include <benchmark/benchmark.h>

#include "engine/core/allocations.h"
#include "engine/core/random.h"
#include "entities/colliders/arena.h"
#include "profile/player.h"

namespace game {
namespace {

// Measures one frame of an arena in which shots cross a field of standing monsters. FullFight sets
// up both from a fixed seed. Its fly moves each shot and restarts a few per frame through shoot,
// so the number of shots stays the same while their positions keep changing. Only arena.frame is
// timed, but an allocation in fly fails the run as well.
constexpr std::size_t monsterCount = 100, shotCount = 300;
constexpr int lifeOfShot = 60;  // frames

const BaseColliderUnit trunk{.rectSize = {0.8f, 0.6f, 0}};
const BaseColliderUnit head{
    .shape = ColliderShape::Arc, .circleSize = {0.4f, 360, 0}, .anchorOffset = {0.3f, 0.5f}};
const BaseColliderUnit key{.rectSize = {0.3f, 0.3f, 0},
                           .anchorOffset = {-0.5f, 0},
                           .hurtBoxType = HurtBoxType::Weak,
                           .directAngle = 180,
                           .rangeAngle = 60};
const BaseColliderUnit blade{.rectSize = {1.2f, 0.5f, 0}};
const BaseColliderUnit drop{.shape = ColliderShape::Arc, .circleSize = {0.4f, 360, 0}};
const BaseColliderUnit fan{.shape = ColliderShape::Arc, .circleSize = {1.2f, 90, -45}};

struct FullFight {
  Content content;
  Arena arena{content};
  engine::Random random{1};
  std::vector<Thing*> shots;
  std::size_t ticks = 0;

  FullFight() {
    for (std::size_t i = 0; i < monsterCount; ++i) {
      Thing& monster = arena.add(EntityType::Actor, EntityCamp::Enemy, randomPosition());
      monster.angle = random.range(0, 2) == 0 ? 90 : -90;
      for (const BaseColliderUnit* unit : {&trunk, &head, &key}) monster.hub.CreateHurtCollider(*unit);
    }
    for (std::size_t i = 0; i < shotCount; ++i) {
      shots.push_back(&arena.add(EntityType::FlyingObject, EntityCamp::Player, {0, 0}));
      // Room for the contacts of a whole flight. shoot only clears these lists and so keeps their
      // capacity, which means that recording a contact does not allocate while a list has fewer
      // than 1000 entries.
      shots.back()->hits.reserve(1000);
      shots.back()->hurtBoxes.reserve(1000);
      shoot(i);
    }
  }
  engine::Vec2 randomPosition() { return {random.range(-14.0f, 14.0f), random.range(-10.0f, 10.0f)}; }
  void shoot(std::size_t i) {
    Thing& shot = *shots[i];
    const engine::Vec2 position = randomPosition();
    shot.RePos({position.x, 0, position.y});
    shot.angle = random.range(0.0f, 360.0f);
    shot.hits.clear();
    shot.hurtBoxes.clear();
    shot.hub.Reset();
    // The shape depends on the index alone, so the 300 shots are always 100 of each shape.
    shot.hub.CreateHitCollider(i % 3 == 0 ? blade : i % 3 == 1 ? drop : fan);
  }
  void fly() {
    for (Thing* shot : shots) shot->RePos(shot->position() + engine::rotateAboutUp({0, 0, 0.15f}, shot->angle));
    // Restarts every sixtieth shot, 5 of the 300 per frame: tick 1 takes shots 1, 61, 121, 181 and
    // 241. A shot thus flies for at most 60 frames of 0.15, which is 9 units.
    for (std::size_t i = ++ticks % lifeOfShot; i < shotCount; i += lifeOfShot) shoot(i);
  }
};

void contacts(benchmark::State& state) {
  FullFight fight;
  for (int i = 0; i < 1000; ++i) fight.fly(), fight.arena.frame();
  const long before = engine::allocations();
  for (auto _ : state) {
    state.PauseTiming();
    fight.fly();
    state.ResumeTiming();
    fight.arena.frame();
  }
  if (engine::allocations() != before) state.SkipWithError("it allocates");
}
BENCHMARK(contacts)->Iterations(2000)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace game
