// Safe conversions from float to int. Content can scale attributes by any factor, and a plain conversion of NaN or
// of a value outside the range of int is undefined.
#pragma once

#include <cmath>
#include <limits>

namespace game {

// Rounds towards zero and saturates at the limits of int. Returns 0 for NaN.
inline int truncated(float value) {
  constexpr float end = 2147483648.0f;  // the first float above the largest int
  if (value >= end) return std::numeric_limits<int>::max();
  if (value < -end) return std::numeric_limits<int>::min();
  return std::isnan(value) ? 0 : static_cast<int>(value);
}

inline int floored(float value) { return truncated(std::floor(value)); }

}  // namespace game
