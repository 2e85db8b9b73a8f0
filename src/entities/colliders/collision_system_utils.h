// Puts an authored box on the ground, where its owner stands and as he looks. Boxes are written for somebody who
// looks to the right; for one who looks to the left they are mirrored. Bodies keep to the screen, blows turn with
// whoever strikes.
#pragma once

#include "entities/colliders/collider_struct.h"
#include "entities/colliders/collider_unit.h"

namespace game {

struct ColliderPlace {
  engine::Vec2 anchor{0, 0};  // on the ground
  float rotateY = 0;          // of its owner, in the world
  float cameraY = 0;          // where the screen's up lies in the world
  float scale = 1;
  bool isFixed = false;  // the owner never turns, and only the stable offset counts
};

namespace CollisionSystemUtils {

ColliderStruct GetColliderStruct(const BaseColliderUnit& unit, CollisionLayer layer, const ColliderPlace& place);

}  // namespace CollisionSystemUtils
}  // namespace game
