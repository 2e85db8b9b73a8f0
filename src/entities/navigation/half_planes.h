// The velocity solver of local avoidance (ORCA). Each neighbour or wall forbids the velocities on one side of a
// line. The solver finds the permitted velocity within the maximum speed that is nearest to the preferred one, by
// incremental linear programming in two dimensions. The Simulator reuses one instance for all agents.
#pragma once

#include <cstddef>
#include <vector>

#include "engine/core/math.h"

namespace game {

// Permits the velocities whose component along the unit vector `normal` is at least `least`.
struct HalfPlane {
  engine::Vec2 normal;
  float least;
};

class HalfPlanes {
 public:
  void reserve(std::size_t count);
  void clear();

  // Adds a hard constraint (a wall), which is never relaxed. Hard constraints must be added before all others and
  // must permit a velocity of zero.
  void addHard(HalfPlane plane);
  void add(HalfPlane plane) { planes_.push_back(plane); }

  bool permit(engine::Vec2 velocity) const;

  // If no velocity satisfies all planes, this returns the one that minimises the largest violation.
  engine::Vec2 nearestTo(engine::Vec2 preferred, float maxSpeed);

 private:
  engine::Vec2 leastViolation(std::size_t begin, engine::Vec2 velocity, float maxSpeed);

  std::vector<HalfPlane> planes_;
  std::size_t hardCount_ = 0;
  std::vector<HalfPlane> projected_;  // scratch space of leastViolation()
};

}  // namespace game
