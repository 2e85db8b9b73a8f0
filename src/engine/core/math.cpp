#include "engine/core/math.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace engine {
namespace {

constexpr double degreesPerRadian = 180 / std::numbers::pi;

float toDegrees(double radians) { return static_cast<float>(radians * degreesPerRadian); }

// Computes in double, because the square of a very small or very large float underflows or overflows.
template <class V>
V normalizedVector(V v) {
  double square = 0;
  for (int i = 0; i < V::length(); ++i) square += static_cast<double>(v[i]) * v[i];
  if (square == 0) return V(0);
  const double scale = 1 / std::sqrt(square);
  for (int i = 0; i < V::length(); ++i) v[i] = static_cast<float>(v[i] * scale);
  return v;
}

}  // namespace

Vec2 normalized(Vec2 v) { return normalizedVector(v); }
Vec3 normalized(Vec3 v) { return normalizedVector(v); }

float wrapDegrees(float degrees) {
  float wrapped = std::fmod(degrees, 360.0f);
  if (wrapped < 0) wrapped += 360;
  return wrapped < 360 ? wrapped : 0;  // a tiny negative angle rounds up to 360
}

Vec3 rotateAboutUp(Vec3 v, float degrees) {
  const float angle = glm::radians(degrees);
  const float c = std::cos(angle), s = std::sin(angle);
  return {v.x * c + v.z * s, v.y, -v.x * s + v.z * c};
}

float signedAngleAboutUp(Vec3 a, Vec3 b) {
  const double across = static_cast<double>(a.z) * b.x - static_cast<double>(a.x) * b.z;
  const double along = static_cast<double>(a.x) * b.x + static_cast<double>(a.z) * b.z;
  const float angle = toDegrees(std::atan2(across, along));
  return angle > -180 ? angle : 180;
}

Quat rotationFromEuler(Vec3 degrees) {
  const Vec3 angles = glm::radians(degrees);
  return glm::angleAxis(angles.y, up) * glm::angleAxis(angles.x, right) * glm::angleAxis(angles.z, forward);
}

Vec3 eulerFromRotation(Quat rotation) {
  const glm::dmat3 axes = glm::mat3_cast(glm::normalize(glm::dquat(rotation)));
  const glm::dvec3 x = axes[0], y = axes[1], z = axes[2];
  const double level = std::hypot(z.x, z.z);  // the cosine of the pitch
  const float pitch = toDegrees(std::atan2(-z.y, level));

  // Gimbal lock: looking straight up or down, roll and yaw share an axis, so report all of it as yaw.
  constexpr double straight = 3e-4;
  if (level < straight) return {wrapDegrees(pitch), wrapDegrees(toDegrees(std::atan2(-x.z, x.x))), 0};
  return {wrapDegrees(pitch), wrapDegrees(toDegrees(std::atan2(z.x, z.z))),
          wrapDegrees(toDegrees(std::atan2(x.y, y.y)))};
}

Quat rotationTowards(Vec3 direction) {
  const double level = std::hypot(static_cast<double>(direction.x), static_cast<double>(direction.z));
  return rotationFromEuler(
      {toDegrees(std::atan2(-direction.y, level)), toDegrees(std::atan2(direction.x, direction.z)), 0});
}

Color operator*(Color a, Color b) { return {a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a}; }

Color mix(Color a, Color b, float fraction) {
  return {std::lerp(a.r, b.r, fraction), std::lerp(a.g, b.g, fraction), std::lerp(a.b, b.b, fraction),
          std::lerp(a.a, b.a, fraction)};
}

Rect intersection(Rect a, Rect b) {
  const float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
  return {x, y, std::max(0.0f, std::min(a.right(), b.right()) - x),
          std::max(0.0f, std::min(a.top(), b.top()) - y)};
}

}  // namespace engine
