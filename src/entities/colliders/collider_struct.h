// A box where it stands in this frame, flat on the ground: x and z of the world. It is a circle or the outline of
// a polygon; one without corners is nowhere and touches nothing.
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
  engine::Vec2 size{0, 0};      // a rectangle's width and length, an arc's radius and angle; only the radius grows
  engine::Vec2 RealSize{0, 0};  // with its owner: width and length, or the radius
  float RotateAngle = 0;        // where it looks, in degrees; an arc looks along its start

  bool isCircle = false;  // of radius RealSize.x
  std::span<const engine::Vec2> outline() const { return {corners.data(), cornerCount}; }

  // As few corners as an arc needs with one for each ten degrees.
  static constexpr std::size_t mostCorners = 38;
  std::array<engine::Vec2, mostCorners> corners;
  std::size_t cornerCount = 0;

  Bounds bounds;
};

}  // namespace game
