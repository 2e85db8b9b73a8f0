#include "actors/movement/facing_angles.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

namespace game::FacingAngles {
namespace {

constexpr int down = 90, left = 180, up = 270;

bool isIn(int angle, int from, int end) { return angle >= from && angle < end; }

}  // namespace

int ofBody(engine::Vec3 direct, int previous, Limits limits) {
  if (direct == engine::Vec3(0)) return isIn(previous, down, up) ? left : 0;

  const float angle = engine::wrapDegrees(engine::signedAngleAboutUp(engine::right, direct));
  const auto edge = [angle](int middle, int limit, bool wasBeyond) {
    const float offset = angle - static_cast<float>(middle);
    const bool isBeyond = offset != 0 ? offset > 0 : wasBeyond;
    return (middle + (isBeyond ? limit : -limit) + 360) % 360;
  };
  if (std::abs(angle - down) <= static_cast<float>(limits.forward))
    return edge(down, limits.forward, previous >= down);
  if (std::abs(angle - up) <= static_cast<float>(limits.back))
    return edge(up, limits.back, !isIn(previous, left, up));
  return static_cast<int>(angle);
}

float turned(float from, int target, int most) {
  const auto end = static_cast<float>(target), step = static_cast<float>(most);
  const float way = std::remainder(end - from, 360.0f);
  return std::abs(way) <= step ? end : engine::wrapDegrees(from + std::copysign(step, way));
}

bool isToTheRight(float bodyAngle) { return bodyAngle <= down || bodyAngle >= up; }

int ofAttacks(engine::Vec3 direct, float bodyAngle, Limits limits) {
  const float angle = direct == engine::Vec3(0) ? 90 : engine::signedAngleAboutUp(engine::forward, direct);
  const int wanted = std::abs(static_cast<int>(std::floor(angle)));
  // Limits above 90 cross each other, which std::clamp doesn't allow.
  const int kept = wanted < limits.back ? limits.back : std::min(wanted, 180 - limits.forward);
  return isToTheRight(bodyAngle) ? kept : -kept;
}

}  // namespace game::FacingAngles
