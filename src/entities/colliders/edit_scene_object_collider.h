// A template component that defines the collider of an entity other than an actor:
//
//   {"type": "EditSceneObjectCollider",
//    "colliderUnit": {"shape": "Arc", "circleSize": [0.4, 360, 0], "heightFilter": "Flying"}}
//
// It only holds data. The entity's hub creates a collider from it, which must not outlive this component.
#pragma once

#include "engine/scene/component.h"
#include "entities/colliders/collider_unit.h"

namespace game {

class EditSceneObjectCollider final : public engine::Component {
 public:
  static const engine::Fields& fields();
  BaseColliderUnit colliderUnit;
};

}  // namespace game
