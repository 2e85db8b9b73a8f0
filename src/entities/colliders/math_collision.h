// Whether two boxes overlap, as they lie on the ground. To touch is enough, but a circle must come nearer to an
// edge than its radius. Outlines are taken for convex: an arc of more than half a circle strikes in its gap, too.
#pragma once

#include "entities/colliders/collider_struct.h"

namespace game::MathCollision {

bool SAT(const ColliderStruct& a, const ColliderStruct& b);

}  // namespace game::MathCollision
