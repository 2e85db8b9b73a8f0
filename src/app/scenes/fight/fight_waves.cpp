#include "app/scenes/fight/fight_waves.h"

#include <iterator>
#include <vector>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "entities/navigation/nav_map.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "framework/util/random_utils.h"

namespace game {
namespace {

constexpr int canling = 101, snip = 102, gnat = 104, potbelly = 107, potbellyElite = 207, barrow = 208;

const std::vector<int> waves[] = {
    {snip, snip},
    {canling, snip, snip},
    {potbelly, snip, gnat},
    {barrow, canling},
    {snip, snip, gnat, snip},
    {potbelly, canling, potbelly},
    {barrow, gnat, snip},
    {gnat, canling, snip, snip, snip},
    {potbellyElite, snip, gnat},
};

constexpr float pauseBetween = 1.2f;
constexpr float nearest = 4.5f, farthest = 8;  // to the hero

}  // namespace

void FightWaves::prepare(ActorManager& actors) {
  for (const int monster : {canling, snip, gnat, potbelly, potbellyElite, barrow}) actors.PrewarmActor(monster, 2);
}

bool FightWaves::isOver() const {
  return next_ == std::size(waves) && actors_.GetCampActors(EntityCamp::Enemy).empty();
}

void FightWaves::Update() {
  if (next_ == std::size(waves) || !actors_.GetCampActors(EntityCamp::Enemy).empty()) return;
  pause_ -= Timer::Instance().DeltaTime();
  if (pause_ > 0) return;
  pause_ = pauseBetween;
  for (const int monster : waves[next_++]) spawn(monster);
}

void FightWaves::spawn(int monster) {
  const BaseActor* hero = actors_.PlayerActor();
  if (!hero) return;
  NavMap& map = *GameManager::Instance().navMap;
  const int node =
      map.FindTargetNodeByRandom({.center = hero->position(), .minRadius = nearest, .maxRadius = farthest});
  const engine::Vec3 wanted = node == NavMap::none ? map.WorldCoordMapCenter() : map.centerOf(node);
  const engine::Vec3 position = map.centerOf(map.FindNodeByAround(wanted));
  constexpr int chapter = 1;
  actors_.CreateEnemyActor({.enemyID = monster,
                            .pos = {position.x, position.z},
                            .angle = position.x > hero->position().x ? 180.0f : 0.0f,
                            .chapterID = chapter});
}

}  // namespace game
