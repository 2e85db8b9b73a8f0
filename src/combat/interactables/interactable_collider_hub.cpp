/*
 * Translates the contacts of an interactable's collider into OnColliderIn() and OnColliderOut().
 * Something scanned arrives as the contact's target, an attack as its source, and a partner that
 * isn't an actor is passed on as null.
 */
#include "combat/interactables/interactable_collider_hub.h"

#include "actors/base_actor.h"
#include "combat/interactables/base_interactable.h"

namespace game {
namespace {

BaseActor* actorOrNull(BaseEntity* entity) {
  return entity && entity->Data->Type == EntityType::Actor ? static_cast<BaseActor*>(entity) : nullptr;
}

}  // namespace

InteractableColliderHub::InteractableColliderHub(BaseInteractable& subject)
    : BaseColliderHub(subject), subject_(subject) {}

float InteractableColliderHub::GetEntityColliderRotateY() const {
  return subject_.EntityGO->transform.worldEuler().y;
}

void InteractableColliderHub::OnHit(const Contact& contact) {
  subject_.OnColliderIn(actorOrNull(&contact.target));
}

// A flying object's hit is credited to the actor that shot it.
void InteractableColliderHub::OnBeHit(const Contact& contact) {
  const EntityType attacker = contact.source.Data->Type;
  // Contacts from other kinds of entity are ignored. If the shot has no source actor any more, the
  // target is null and the hit still counts.
  if (attacker == EntityType::Actor || attacker == EntityType::FlyingObject)
    subject_.OnColliderIn(actorOrNull(contact.source.GetSourceActor()));
}

void InteractableColliderHub::OnTriggeredEnd(BaseEntity* target) { subject_.OnColliderOut(actorOrNull(target)); }

}  // namespace game
