// The overlap test of two colliders on the ground (separating axis theorem). Touching counts as overlap, except
// that a circle must be closer to an edge than its radius. Polygons are treated as convex, so an arc of more than
// 180 degrees also hits in its gap.
#pragma once

namespace game {
struct ColliderStruct;
}

namespace game::MathCollision {

bool SAT(const ColliderStruct& a, const ColliderStruct& b);

}  // namespace game::MathCollision
