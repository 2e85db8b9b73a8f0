// Picks the landing points of a random bombardment. They lie on a grid, so that they keep a distance.
#pragma once

#include <span>
#include <vector>

#include "engine/core/math.h"

namespace game {

// A sector of a ring on the ground.
struct BombardedArea {
  engine::Vec3 centerPos{0, 0, 0};
  engine::Vec3 forwardDirect{0, 0, 1};  // points at the middle of the arc
  float minRadius = 0;
  float maxRadius = 0;
  float rangeAngle = 360;
  float limitDist = 0;  // the spacing of the grid; at least 0.2 is used
};

class RandomPoints {
 public:
  // Returns `count` distinct points, or all of them if the area has no more. They are valid until the next call.
  std::span<const engine::Vec3> GetRandomPosList(const BombardedArea& area, int count);

 private:
  void layOutGrid(const BombardedArea& area);

  // These are kept for their memory.
  std::vector<engine::Vec3> candidates_;  // relative to the centre, for an area that faces the world's forward
  std::vector<int> drawn_;
  std::vector<engine::Vec3> result_;
};

}  // namespace game
