/*
 * Lays a grid over the bounding box of the sector, keeps the points inside the sector, and draws
 * some of them at random. The grid is built around the origin and faces forward; only the chosen
 * points are then turned and moved to the real area.
 */
#include "combat/emitters/random_points.h"

#include <algorithm>
#include <cmath>

#include "entities/to_int.h"
#include "framework/util/random_utils.h"

namespace game {

std::span<const engine::Vec3> RandomPoints::GetRandomPosList(const BombardedArea& area, int count) {
  layOutGrid(area);
  result_.clear();
  if (const int available = static_cast<int>(candidates_.size()); count < available) {
    RandomUtils::GetMultiIntList(count, available, drawn_);
    for (const int index : drawn_) result_.push_back(candidates_[index]);
  } else {
    result_ = candidates_;
  }
  const float yaw = engine::signedAngleAboutUp(engine::forward, area.forwardDirect);
  for (engine::Vec3& point : result_) point = area.centerPos + engine::rotateAboutUp(point, yaw);
  return result_;
}

// The grid covers the area's bounding box, starting at the far left corner.
void RandomPoints::layOutGrid(const BombardedArea& area) {
  constexpr float minSpacing = 0.2f;
  // Without the minimum, a limitDist of 0 would divide by zero in the numbers of columns and rows.
  const float spacing = std::max(minSpacing, area.limitDist);
  const float halfAngle = std::clamp(area.rangeAngle, 0.0f, 360.0f) / 2;
  const engine::Vec3 rightEdge = engine::rotateAboutUp({0, 0, area.maxRadius}, halfAngle);
  // At radius 10, an angle of 90 gives a half width of about 7.07 and a depth of 10. An angle of
  // 270 gives 10 and about 17.07, since the sector's corners then lie behind the centre.
  const bool reachesBehind = halfAngle > 90;
  const float halfWidth = reachesBehind ? area.maxRadius : rightEdge.x;
  const float depth = reachesBehind ? area.maxRadius - rightEdge.z : area.maxRadius;
  const int columns = truncated(std::ceil(2 * halfWidth / spacing));
  const int rows = truncated(std::ceil(depth / spacing));

  candidates_.clear();
  for (int column = 0; column <= columns; ++column)
    for (int row = 0; row <= rows; ++row) {
      const engine::Vec3 point{spacing * static_cast<float>(column) - halfWidth, 0,
                               area.maxRadius - spacing * static_cast<float>(row)};
      const float distance = glm::length(point);
      // Rounding up can put the last column or row outside the box, and the box is larger than the
      // sector.
      if (distance < area.minRadius || distance > area.maxRadius) continue;
      if (std::abs(engine::signedAngleAboutUp(engine::forward, point)) <= halfAngle) candidates_.push_back(point);
    }
}

}  // namespace game
