/*
 * Rotates vectors, measures them on the ground and formats them for logs; each function works from
 * its arguments alone.
 */
#include "framework/util/vector_utils.h"

#include <fmt/format.h>

#include <cmath>

#include "framework/util/math_utils.h"

namespace game::VectorUtils {

engine::Vec3 RotateVector3(engine::Vec3 v, float angle, engine::Vec3 axis) {
  // angleAxis() needs a unit axis, so the length of `axis` must not reach it.
  return glm::angleAxis(glm::radians(angle), engine::normalized(axis)) * v;
}

engine::Vec2 RotateAngle(engine::Vec2 v, float radians) {
  const float c = std::cos(radians), s = std::sin(radians);
  return {v.x * c - v.y * s, v.x * s + v.y * c};
}

float GetXZPlatDistance(engine::Vec3 a, engine::Vec3 b) { return std::sqrt(GetXZPlatSqrDistance(a, b)); }

// Comparing squared distances spares the root, but the limit must then be squared too.
float GetXZPlatSqrDistance(engine::Vec3 a, engine::Vec3 b) {
  const float x = a.x - b.x, z = a.z - b.z;
  return x * x + z * z;
}

// atan2 gets x as its first argument so that the angle starts at +y: (-1, 0) gives 90 and (1, 0)
// gives -90.
float GetVectorPlatAngle(engine::Vec2 v) {
  // Don't write -v.x here: its negative zero would give -180 for a vector that points straight down.
  return glm::degrees(std::atan2(0 - v.x, v.y));
}

std::string Vec2ConverToString(engine::Vec2 v) { return fmt::format("({}, {})", v.x, v.y); }

std::string Vec2IntConverToString(glm::ivec2 v) { return fmt::format("({}, {})", v.x, v.y); }

std::string Vec3ConverToString(engine::Vec3 v, int point) {
  // `v` is a copy, so the caller's vector keeps its digits. With `point` 1, (1.25, 2, 3) prints as
  // (1.2, 2,3), since ties go to even.
  if (point != 0)
    for (int i = 0; i < 3; ++i) v[i] = JVMathUtils::GetFormatFloat(v[i], point);
  return fmt::format("({}, {},{})", v.x, v.y, v.z);
}

}  // namespace game::VectorUtils
