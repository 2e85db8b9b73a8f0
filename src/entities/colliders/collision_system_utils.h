// Computes the ground shape of an authored collider from its owner's position and facing. Colliders are authored
// for an owner that faces right and are mirrored when it faces left. Hurt boxes stay aligned with the screen; hit
// boxes rotate with the attacker.
#pragma once

#include "entities/colliders/collider_struct.h"
#include "entities/colliders/collider_unit.h"

namespace game {

struct ColliderPose {
  engine::Vec2 anchor{0, 0};  // on the ground
  float rotateY = 0;          // the owner's yaw in world space
  float cameraY = 0;          // the camera's yaw: the world direction of the screen's up
  float scale = 1;
  bool isFixed = false;  // the owner never rotates, and only the stable offset applies
};

namespace CollisionSystemUtils {

ColliderStruct GetColliderStruct(const BaseColliderUnit& unit, CollisionLayer layer, const ColliderPose& pose);

}  // namespace CollisionSystemUtils
}  // namespace game
