// Where a body has room to stand in a room, and where it gets from there. Bodies and obstacles are rectangles
// along the axes, with positions relative to the room's centre.
#pragma once

#include <vector>

#include "engine/core/math.h"

namespace game {

struct Box {
  engine::Vec2 low, high;

  static Box around(engine::Vec2 center, engine::Vec2 size) {
    return {center - size / 2.0f, center + size / 2.0f};
  }
  bool overlaps(const Box& other) const;  // Touching is no overlap.
};

class FreeFloor {
 public:
  FreeFloor(engine::Vec2 roomSize, float width);  // `width` is that of the body, which is a square

  void block(const Box& obstacle);
  void walkFrom(engine::Vec2 place);
  bool reaches(engine::Vec2 place, float distance = 0) const;  // whether its centre comes so near to the place

 private:
  // The possible centres of the body lie on a lattice, row by row along x.
  static constexpr float step = 0.25f;
  enum class Point : char { Free, Blocked, Reached };
  Point& at(int x, int y) { return points_[static_cast<std::size_t>(y * count_.x + x)]; }
  Point at(int x, int y) const { return points_[static_cast<std::size_t>(y * count_.x + x)]; }
  glm::ivec2 firstFrom(engine::Vec2 place) const;  // the lowest point that is nowhere below the place
  glm::ivec2 endAt(engine::Vec2 place) const;      // one past the highest point that is nowhere above it

  float width_;
  engine::Vec2 corner_;  // the first point
  glm::ivec2 count_;
  std::vector<Point> points_;
};

}  // namespace game
