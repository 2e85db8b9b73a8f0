// Chooses a velocity among those that others leave free. Each of them forbids all velocities on one side of a
// line; what remains, within one's own speed, is searched for the one nearest to a wish: a linear programme in two
// dimensions, solved line by line. Used by the Simulator for one walker after the other.
#pragma once

#include <cstddef>
#include <vector>

#include "engine/core/math.h"

namespace game {

// Permits the velocities whose part along `normal`, of length 1, is at least `least`.
struct HalfPlane {
  engine::Vec2 normal;
  float least;
};

class HalfPlanes {
 public:
  void reserve(std::size_t count);
  void clear();

  // What nobody is ever asked to give way to: walls. They come before all others, and must permit standing still.
  void addFirm(HalfPlane plane);
  void add(HalfPlane plane) { planes_.push_back(plane); }

  bool permit(engine::Vec2 velocity) const;

  // When the others leave nothing free, the one that breaks the worst broken of them least.
  engine::Vec2 nearestTo(engine::Vec2 wish, float maxSpeed);

 private:
  engine::Vec2 leastHarm(std::size_t begin, engine::Vec2 velocity, float maxSpeed);

  std::vector<HalfPlane> planes_;
  std::size_t firm_ = 0;
  std::vector<HalfPlane> even_;  // of leastHarm
};

}  // namespace game
