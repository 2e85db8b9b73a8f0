// How far something has come that takes a while, as a share from 0 to 1: movements, fades and phases all ask this.
// What takes no time has come to its end at once, so that no length in content leads to a division by zero.
#pragma once

#include <algorithm>

#include "engine/core/curve.h"

namespace engine {

inline float progress(float now, float duration) {
  return duration > 0 ? std::clamp(now / duration, 0.0f, 1.0f) : 1;
}

// Where a curve is by then that is stretched over the whole duration, however long it was drawn.
inline float alongCurve(const Curve& curve, float now, float duration) {
  return curve.at(progress(now, duration) * curve.endTime());
}

}  // namespace engine
