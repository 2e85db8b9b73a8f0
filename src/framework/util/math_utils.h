// Math helpers for game rules: rounding, approximate equality, angles, and point-in-rectangle tests.
#pragma once

#include <cmath>
#include <glm/common.hpp>
#include <glm/vector_relational.hpp>

#include "engine/core/math.h"
#include "framework/game_config.h"

namespace game::JVMathUtils {

// Rounds to `pointCount` decimals. Ties round to even.
inline float GetFormatFloat(float f, int pointCount) {
  const double scale = std::pow(10.0, pointCount);
  return static_cast<float>(std::nearbyint(f * scale) / scale);
}

inline bool IsApproximateEqualByError(float a, float b, float error) { return std::abs(a - b) <= error; }
inline bool IsInClampValues(float value, float min, float max) { return value >= min && value <= max; }

enum class OperaSymbol { And = 0, Or = 1 };
// Returns whether all components (And), or any of them (Or), differ by at most `error`.
inline bool IsApproximateEqualByError(engine::Vec3 a, engine::Vec3 b, float error, OperaSymbol symbol) {
  const glm::bvec3 equal = glm::lessThanEqual(glm::abs(a - b), engine::Vec3(error));
  return symbol == OperaSymbol::And ? glm::all(equal) : glm::any(equal);
}

inline bool IsApproximateEqual(float a, float b) {
  return IsApproximateEqualByError(a, b, FrameworkConfig::ZeroValue);
}
inline bool IsApproximateEqual(engine::Vec2 a, engine::Vec2 b) {
  return IsApproximateEqual(a.x, b.x) && IsApproximateEqual(a.y, b.y);
}
inline bool IsApproximateEqual(engine::Vec3 a, engine::Vec3 b) {
  return IsApproximateEqual(a.x, b.x) && IsApproximateEqual(a.y, b.y) && IsApproximateEqual(a.z, b.z);
}

// Returns `angle` modulo 360, keeping its sign.
inline float CompareTo360(float angle) { return std::fmod(angle, 360.0f); }

// `rectSize` is the width along x and the depth along z. Points on an edge count as inside.
inline bool IsFindposInRect(engine::Vec3 point, engine::Vec3 rectCenter, engine::Vec2 rectSize) {
  return std::abs(point.x - rectCenter.x) <= rectSize.x / 2 && std::abs(point.z - rectCenter.z) <= rectSize.y / 2;
}

}  // namespace game::JVMathUtils
