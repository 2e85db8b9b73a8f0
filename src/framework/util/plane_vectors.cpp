/*
 * Measures and rotates vectors relative to the world's planes. The plane functions take their axes
 * from one table, project with GetVectorSubVec() and measure with angleBetween(), whose result has
 * no sign. GetVectorPlatAngle() and GetVectorThirdPlatAngle() then add the sign from a dot
 * product. The 2D rotations negate the angle, because here it runs from y towards x.
 */
#include "framework/util/plane_vectors.h"

#include <cmath>

#include "framework/util/vector_utils.h"

namespace game::VectorUtils {
namespace {

// A plane's normal, its reference axis, and the axis that gives an angle its sign.
struct Axes {
  engine::Vec3 normal, reference, side;
};

const Axes& axesOf(CoordPlat plat) {
  using engine::forward, engine::right, engine::up;
  // The rows follow the order of CoordPlat, whose value is the index.
  static constexpr Axes all[] = {{forward, up, right}, {up, forward, right}, {right, forward, up}};
  return all[static_cast<std::size_t>(plat)];
}

float angleBetween(engine::Vec3 a, engine::Vec3 b) {
  // Neither vector needs unit length, and a zero vector gives 0.
  return glm::degrees(std::atan2(glm::length(glm::cross(a, b)), glm::dot(a, b)));
}

}  // namespace

engine::Vec3 GetVectorSubVec(engine::Vec3 v, CoordPlat plat) {
  const engine::Vec3 normal = axesOf(plat).normal;
  return v - normal * glm::dot(normal, v);
}

float GetVectorPlatAngle(engine::Vec3 v, CoordPlat plat, bool isPositive) {
  const Axes& axes = axesOf(plat);
  const float angle = angleBetween(GetVectorSubVec(v, plat), axes.reference);
  // In XZ, a vector to the right gives 90 with `isPositive` and -90 without; one to the left gives
  // 270 and 90.
  if (glm::dot(v, axes.side) > 0) return isPositive ? angle : -angle;
  return isPositive ? 360 - angle : angle;
}

float GetVectorThirdPlatAngle(engine::Vec3 v, CoordPlat plat) {
  return std::copysign(angleBetween(v, GetVectorSubVec(v, plat)), glm::dot(v, axesOf(plat).normal));
}

float Get2VectorXZAngle(engine::Vec3 a, engine::Vec3 b) {
  return angleBetween(GetXZPlatVector(a), GetXZPlatVector(b));
}

float FormatAngleClamp180(float angle) {
  // fmod keeps the sign: 630 becomes 270 and then -90, but -270 stays -270.
  const float rest = std::fmod(angle, 360.0f);
  return rest > 180 ? rest - 360 : rest;
}

LREnum GetTargetAngleLR(float from, float target) {
  // From 350 to target 10, 350 >= 190 means right, through 0. An exact half turn goes right for
  // targets below 180 and left for the others.
  const bool isRight =
      target < 180 ? from <= target || from >= target + 180 : from < target && from > target - 180;
  return isRight ? LREnum::Right : LREnum::Left;
}

engine::Vec2 GetRotateVector2(engine::Vec2 v, float radians) { return RotateAngle(v, -radians); }

engine::Vec3 RotateVector2D(engine::Vec2 v, float angle) {
  return GetRotation2DByAngle(angle) * engine::Vec3(v, 0);
}

engine::Quat GetRotation2DByAngle(float angle) { return glm::angleAxis(glm::radians(-angle), engine::forward); }

float DirectionDistance(engine::Vec3 p1, engine::Vec3 p2, engine::Vec3 dir) {
  return std::abs(glm::dot(p1 - p2, engine::normalized(dir)));
}

}  // namespace game::VectorUtils
