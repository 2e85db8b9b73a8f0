/*
 * Turns a contact with a door's hit box into a log line. OnHit switches the box off and, if the
 * hero made the contact, passes him to OnCollider, which measures his offset from the map's
 * centre. ChangeToNextMap limits the rate and picks one of four directions.
 */
#include "world/doors/door.h"

#include <cmath>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/core/log.h"
#include "entities/colliders/entity_collider.h"
#include "entities/navigation/nav_map.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "framework/util/vector_utils.h"

namespace game {

DoorColliderHub::DoorColliderHub(Door& door) : BaseColliderHub(door), baseDoor_(door) {}

// A door's box is spent by its first contact, whoever makes it.
void DoorColliderHub::OnHit(const Contact& contact) {
  contact.hit.SetIsActive(false);
  if (&contact.target == GameManager::Instance().ActorManager->PlayerActor()) baseDoor_.OnCollider(contact.target);
}

float DoorColliderHub::GetEntityColliderRotateY() const { return baseDoor_.EntityGO->transform.worldEuler().y; }

engine::Vec3 DoorColliderHub::GetAnchorWorldPos(const BaseColliderUnit&) const {
  return VectorUtils::GetXZPlatVector(baseDoor_.EntityGO->transform.worldPosition());
}

Door::Door(engine::Object& object) : BaseEntity(data) { EntityGO = &object; }

void Door::OnCollider(const BaseEntity& actor) {
  const engine::Vec3 offset = actor.position() - GameManager::Instance().navMap->WorldCoordMapCenter();
  ChangeToNextMap({offset.x, offset.z});
}

void Door::ChangeToNextMap(engine::Vec2 offset) {
  const double now = Timer::Instance().elapsedTime();
  // The stored time starts at 0, so touches in the first second of game time are dropped too. A
  // dropped touch leaves that time alone and so doesn't prolong the wait.
  if (now - preCollideTime_ <= 1) return;
  preCollideTime_ = now;

  // The sides are compared by their lengths, so that the diagonals don't depend on the rounding of the angle.
  const float aside = std::abs(offset.x);
  // The x side holds unless y is long enough. A tie goes to y upwards but to x downwards: (1, 1)
  // gives (0, 1), (1, -1) gives (1, 0), and (0, 0) gives (0, 1).
  glm::ivec2 direction{offset.x < 0 ? -1 : 1, 0};
  if (offset.y >= aside) direction = {0, 1};
  if (-offset.y > aside) direction = {0, -1};
  engine::logInfo("撞上门了 !!!!!!!! direct = [{}]; renderAngle = [{}]; directInt = [{}]; time = [{}]",
                  VectorUtils::Vec2ConverToString(offset), glm::degrees(std::atan2(aside, offset.y)),
                  VectorUtils::Vec2IntConverToString(direction), static_cast<float>(now));
}

}  // namespace game
