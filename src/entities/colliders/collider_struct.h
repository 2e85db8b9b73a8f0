// The shape of a collider in this frame, flat on the ground (world x and z). It is a circle or a polygon. A
// polygon without corners is empty and overlaps nothing.
#pragma once

#include <array>
#include <cstddef>
#include <limits>
#include <span>

#include "engine/core/math.h"

namespace game {

struct Bounds {
  engine::Vec2 least{std::numeric_limits<float>::infinity()};
  engine::Vec2 most{-std::numeric_limits<float>::infinity()};
  void add(engine::Vec2 point) {
    least = glm::min(least, point);
    most = glm::max(most, point);
  }
};

struct ColliderStruct {
  engine::Vec2 center{0, 0};
  engine::Vec2 size{0, 0};      // a rectangle's unscaled width and length, or an arc's scaled radius and angle
  engine::Vec2 RealSize{0, 0};  // width and length, or the radius, scaled with the owner
  float RotateAngle = 0;        // the facing in degrees; for an arc, the direction of its start
  engine::Vec2 direct{0, 0};    // a point in that direction
  float rangeAngle = 0;         // see BaseColliderUnit

  bool isCircle = false;  // the radius is RealSize.x
  std::span<const engine::Vec2> outline() const { return {corners.data(), cornerCount}; }

  // This is enough for the widest arc, with one corner every ten degrees.
  static constexpr std::size_t maxCorners = 38;
  std::array<engine::Vec2, maxCorners> corners;
  std::size_t cornerCount = 0;

  Bounds bounds;
};

}  // namespace game
