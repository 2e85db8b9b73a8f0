#include "actors/view/elbow_room.h"

#include <algorithm>
#include <cmath>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/world/view.h"
#include "entities/navigation/nav_map.h"
#include "framework/game_manager.h"

namespace game {
namespace {

struct Room {
  float wantedApart;         // of the sum of two radii
  float mostAside;           // world units
  float levelFrom, levelTo;  // how far one stands above the other on the screen, in world units
};
constexpr Room amongMonsters{1, 0.8f, 0.7f, 1.4f};     // Any more would mislead the player.
constexpr Room besideFallenBoss{1.2f, 2, 1.6f, 2.4f};  // The fight is over.
constexpr float sideLoyalty = 0.4f;  // how much the present side counts, so that a figure doesn't dither

bool standsFirm(const BaseActor& actor) { return actor.data.IsPlayer || actor.IsBoss(); }

bool givesWayTo(const BaseActor& other, const BaseActor& actor) {
  return actor.data.IsPlayer ? other.IsBoss() && other.IsDead() : !other.IsDead();
}

engine::Vec2 middleOnScreen(const BaseActor& actor, const engine::View& view) {
  return {glm::dot(actor.position(), view.right()),
          glm::dot(actor.position(), view.up()) + actor.data.res.centerHeight};
}

// Returns as much of `aside` as leaves the figure's feet on walkable floor.
float keptOnFloor(float aside, const BaseActor& actor, const engine::View& view) {
  constexpr float step = 0.1f, halfStance = 0.4f;
  const NavMap& map = *GameManager::Instance().navMap;
  const engine::Vec3 way = view.right() * std::copysign(1.0f, aside);
  for (float free = 0; free < std::abs(aside); free += step)
    if (!map.IsCanWalk(map.FindNode(actor.position() + way * (free + step + halfStance))))
      return std::copysign(free, aside);
  return aside;
}

}  // namespace

float elbowRoomFor(const BaseActor& actor, float now, const engine::View& view) {
  if (actor.IsBoss()) return 0;
  const Room& room = actor.data.IsPlayer ? besideFallenBoss : amongMonsters;
  const engine::Vec2 own = middleOnScreen(actor, view);
  float aside = 0;
  float sideIfLevel = -1;  // Of two in the very same place, the earlier goes right.
  for (const auto& other : actor.manager.Actors()) {
    if (&*other == &actor) {
      sideIfLevel = 1;
      continue;
    }
    if (!givesWayTo(*other, actor)) continue;
    const engine::Vec2 apart = own - middleOnScreen(*other, view);
    const float lacking = room.wantedApart * (actor.data.res.radius + other->data.res.radius) - std::abs(apart.x);
    if (lacking <= 0) continue;
    const float lean = apart.x + now * sideLoyalty;
    const float level = 1 - glm::smoothstep(room.levelFrom, room.levelTo, std::abs(apart.y));
    aside += std::copysign(lacking * level * (standsFirm(*other) ? 1 : 0.5f), lean != 0 ? lean : sideIfLevel);
  }
  return keptOnFloor(std::clamp(aside, -room.mostAside, room.mostAside), actor, view);
}

}  // namespace game
