#include "engine/core/curve.h"

#include <algorithm>
#include <cmath>

namespace engine {

Curve::Curve(std::vector<Key> keys) : keys_(std::move(keys)) { std::ranges::stable_sort(keys_, {}, &Key::time); }

Curve Curve::constant(float value, float endTime) { return Curve({{0, value}, {endTime, value}}); }

Curve Curve::linear(float from, float to, float endTime) {
  const float slope = endTime > 0 ? (to - from) / endTime : 0;
  return Curve({{0, from, slope, slope}, {endTime, to, slope, slope}});
}

float Curve::at(float time) const {
  if (keys_.empty()) return 0;
  if (time < keys_.front().time) return keys_.front().value;
  if (!(time < keys_.back().time)) return keys_.back().value;

  const auto next = std::ranges::upper_bound(keys_, time, {}, &Key::time);
  const Key &a = *std::prev(next), &b = *next;
  if (std::isinf(a.slopeOut) || std::isinf(b.slopeIn)) return a.value;  // a step

  const float length = b.time - a.time;
  const float t = (time - a.time) / length;
  const float rest = 1 - t;
  return a.value + (b.value - a.value) * t * t * (3 - 2 * t) +
         length * t * rest * (rest * a.slopeOut - t * b.slopeIn);
}

}  // namespace engine
