#include "app/scenes/fight/fight_waves.h"

#include <algorithm>
#include <iterator>
#include <limits>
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

// No wave has more than two monsters that fight at close range, nor more than one large one.
const std::vector<int> waves[] = {
    {snip, canling, snip},   {gnat, snip, canling},           {potbelly, gnat, canling},
    {barrow, gnat, canling}, {snip, gnat, canling, snip},     {potbelly, snip, gnat},
    {barrow, canling, snip}, {gnat, canling, potbelly, snip}, {potbellyElite, snip, gnat, canling},
};

constexpr std::size_t stragglers = 2;  // this many shooters may still live when the next wave starts
constexpr float pauseBetween = 0.8f;
constexpr float nearest = 4, farthest = 9;  // to the hero
constexpr float elbowRoom = 3;              // between a new monster and every other actor
constexpr float markRadius = 1.25f;         // of the arrival mark

// A monster that fights at close range holds the next wave back, or the bodies would pile up round the hero.
bool hasRoomForWave(const ActorManager& actors) {
  const auto& monsters = actors.GetCampActors(EntityCamp::Enemy);
  const auto isShooter = [](const BaseActor* one) {
    return one->data.ResId == canling || one->data.ResId == gnat;
  };
  return monsters.size() <= stragglers && std::ranges::all_of(monsters, isShooter);
}

// Returns whether an arrival mark there would lie on open floor, not under a planter or the balustrade.
bool hasRoomForMark(const NavMap& map, engine::Vec3 position) {
  constexpr float offsets[] = {-markRadius, -markRadius / 2, 0, markRadius / 2, markRadius};
  for (const float x : offsets)
    for (const float z : offsets)
      if (!map.IsCanWalk(map.FindNode(position + engine::Vec3(x, 0, z)))) return false;
  return true;
}

float distanceToNearest(const ActorManager& actors, engine::Vec3 position) {
  float least = std::numeric_limits<float>::max();
  for (const auto& actor : actors.Actors()) least = std::min(least, glm::distance(actor->position(), position));
  return least;
}

// Draws places around the hero until one has enough room. If none has, it returns the one with the most.
engine::Vec3 findPlace(const ActorManager& actors, engine::Vec3 hero) {
  constexpr int draws = 100;
  NavMap& map = *GameManager::Instance().navMap;
  engine::Vec3 best = map.WorldCoordMapCenter();
  float mostRoom = 0;
  for (int i = 0; i < draws && mostRoom < elbowRoom; ++i) {
    const int node = map.FindTargetNodeByRandom({.center = hero, .minRadius = nearest, .maxRadius = farthest});
    if (!map.IsCanWalk(node) || !hasRoomForMark(map, map.centerOf(node))) continue;
    const float room = distanceToNearest(actors, map.centerOf(node));
    if (room <= mostRoom) continue;
    best = map.centerOf(node);
    mostRoom = room;
  }
  return best;
}

}  // namespace

void FightWaves::prepare(ActorManager& actors) {
  for (const int monster : {canling, snip, gnat, potbelly, potbellyElite, barrow}) actors.PrewarmActor(monster, 3);
}

bool FightWaves::isOver() const {
  return next_ == std::size(waves) && actors_.GetCampActors(EntityCamp::Enemy).empty();
}

void FightWaves::Update() {
  if (next_ == std::size(waves) || !hasRoomForWave(actors_)) return;
  pause_ -= Timer::Instance().DeltaTime();
  if (pause_ > 0) return;
  pause_ = pauseBetween;
  for (const int monster : waves[next_++]) spawn(monster);
}

void FightWaves::spawn(int monster) {
  const BaseActor* hero = actors_.PlayerActor();
  if (!hero) return;
  const engine::Vec3 position = findPlace(actors_, hero->position());
  constexpr int scaling = 100;  // the row of ResChapterMonsterAdj that is balanced for a hero without cards
  actors_.CreateEnemyActor({.enemyID = monster,
                            .pos = {position.x, position.z},
                            .angle = position.x > hero->position().x ? 180.0f : 0.0f,
                            .chapterID = scaling});
}

}  // namespace game
