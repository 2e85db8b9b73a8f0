// The progress of a timed process (a move, a fade, a phase) as a fraction from 0 to 1. A duration of zero counts
// as finished, so no duration in content can cause a division by zero.
#pragma once

#include <algorithm>

#include "engine/core/curve.h"

namespace engine {

inline float progress(float now, float duration) {
  return duration > 0 ? std::clamp(now / duration, 0.0f, 1.0f) : 1;
}

// Evaluates the curve as if it were stretched over `duration`, whatever its authored length.
inline float alongCurve(const Curve& curve, float now, float duration) {
  return curve.at(progress(now, duration) * curve.endTime());
}

}  // namespace engine
