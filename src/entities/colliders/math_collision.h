// The overlap test of two colliders on the ground (separating axis theorem). Touching counts as overlap, except
// that a circle must be closer to an edge than its radius. Polygons are treated as convex, so an arc of more than
// 180 degrees also hits in its gap.
#pragma once

#include <span>
#include <vector>

#include "engine/core/math.h"

namespace game {
struct ColliderStruct;
}

namespace game::MathCollision {

bool SAT(const ColliderStruct& a, const ColliderStruct& b);

// Returns an arc of less than 180 degrees as a polygon. `points` are its centre and its two ends; each pass of
// `precision` halves all of its edges.
std::vector<engine::Vec2> CircleSectionToPolygon_EX(std::span<const engine::Vec2, 3> points, int precision);

}  // namespace game::MathCollision
