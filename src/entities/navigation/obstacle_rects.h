// The ground that local avoidance steers round, as rectangles along the world's axes. Ground can be freed again,
// and marking the same places over and over, as a door does, doesn't make the list grow.
#pragma once

#include <span>
#include <vector>

#include "engine/core/math.h"

namespace game {

class ObstacleRects {
 public:
  struct Rect {
    engine::Vec2 low, high;  // x and z
  };

  void add(const Rect& added);
  void cutOut(const Rect& freed);
  void clear() { rects_.clear(); }

  std::span<const Rect> all() const { return rects_; }

 private:
  std::vector<Rect> rects_;
};

}  // namespace game
