// A keyframe curve for animations, tweens and speeds. It uses cubic Hermite interpolation between keys and holds
// the end values outside them. It is plain data and never changes during play.
#pragma once

#include <span>
#include <vector>

namespace engine {

class Curve {
 public:
  struct Key {
    float time = 0;
    float value = 0;
    float slopeIn = 0;
    float slopeOut = 0;
  };

  Curve() = default;  // has no keys and evaluates to 0
  explicit Curve(std::vector<Key> keys);

  static Curve constant(float value, float endTime = 1);
  static Curve linear(float from = 0, float to = 1, float endTime = 1);

  float at(float time) const;
  float endTime() const { return keys_.empty() ? 0 : keys_.back().time; }
  std::span<const Key> keys() const { return keys_; }

 private:
  std::vector<Key> keys_;  // sorted by time
};

}  // namespace engine
