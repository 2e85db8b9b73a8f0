// Whole numbers out of fractions. Attributes grow and shrink by factors that content gives, and a plain conversion
// of what is no number, or too large for an int, may do anything.
#pragma once

#include <cmath>
#include <limits>

namespace game {

// Without its decimals; the nearest int when it is too large, 0 when it is no number.
inline int truncated(float value) {
  constexpr float end = 2147483648.0f;  // the first float beyond
  if (value >= end) return std::numeric_limits<int>::max();
  if (value < -end) return std::numeric_limits<int>::min();
  return std::isnan(value) ? 0 : static_cast<int>(value);
}

inline int floored(float value) { return truncated(std::floor(value)); }

}  // namespace game
