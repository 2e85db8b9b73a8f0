// The collider of an interactable, which owns this hub: a scanner that notices the hero, or a hurt box.
#pragma once

#include "entities/colliders/collider_hub.h"

namespace game {

class BaseInteractable;

class InteractableColliderHub final : public BaseColliderHub {
 public:
  explicit InteractableColliderHub(BaseInteractable& subject);

  void OnHit(const Contact& contact) override;
  void OnBeHit(const Contact& contact) override;
  void OnTriggeredEnd(BaseEntity* target) override;

 private:
  float GetEntityColliderRotateY() const override;

  BaseInteractable& subject_;
};

}  // namespace game
