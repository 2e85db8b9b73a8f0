// The box of a thing that is no actor, as a component of its template:
//
//   {"type": "EditSceneObjectCollider",
//    "colliderUnit": {"shape": "Arc", "circleSize": [0.4, 360, 0], "heightFilter": "Flying"}}
//
// It does nothing by itself: the hub of the thing makes a box from it, which must not outlive this.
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
