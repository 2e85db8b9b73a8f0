/*
 * Decides which contacts of a flying object count and passes them on: actor hits go to the object,
 * the end of a contact to its motion.
 */
#include "combat/flying/fo_collider_hub.h"

#include "combat/flying/flying_object.h"
#include "engine/core/log.h"

namespace game {

FOColliderHub::FOColliderHub(FlyingObject& subject) : BaseColliderHub(subject), subject_(subject) {}

float FOColliderHub::GetEntityColliderRotateY() const { return subject_.RotateGO->transform.worldEuler().y; }

bool FOColliderHub::canHit(const Contact& contact) const {
  const EntityData &own = subject_.data, &target = *contact.target.Data;
  // Only actors are filtered; another kind of entity passes even if its uid equals filtActorUid.
  if (target.Type != EntityType::Actor || target.Uid != subject_.data.filtActorUid) return true;
  engine::logDebug("{}_{} 过滤了和 {}_{} 的碰撞检测", static_cast<int>(target.Camp), target.Uid,
                   static_cast<int>(own.Camp), own.Uid);
  return false;
}

// Interactables that open when hit handle the hit themselves.
void FOColliderHub::OnHit(const Contact& contact) {
  if (contact.target.Data->Type == EntityType::Actor) subject_.OnCollidedWithActor(contact);
}

void FOColliderHub::OnTriggeredEnd(BaseEntity*) { subject_.motion().OnTriggeredEnd(); }

}  // namespace game
