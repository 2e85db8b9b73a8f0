// The hit box of a flying object, which owns this hub.
#pragma once

#include "entities/colliders/collider_hub.h"

namespace game {

class FlyingObject;

class FOColliderHub final : public BaseColliderHub {
 public:
  explicit FOColliderHub(FlyingObject& subject);

  bool canHit(const Contact& contact) const override;
  void OnHit(const Contact& contact) override;
  void OnTriggeredEnd(BaseEntity* target) override;

 private:
  float GetEntityColliderRotateY() const override;

  FlyingObject& subject_;
};

}  // namespace game
