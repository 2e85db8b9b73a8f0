// A curve over time through keys, as animations, tweens and speeds use them: between two keys it runs
// smoothly by their slopes, outside its keys it holds the end values. Plain data, never changed in play.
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

  Curve() = default;  // no key: reads 0 everywhere
  explicit Curve(std::vector<Key> keys);

  static Curve constant(float value, float endTime = 1);
  static Curve linear(float from = 0, float to = 1, float endTime = 1);

  float at(float time) const;
  float endTime() const { return keys_.empty() ? 0 : keys_.back().time; }
  std::span<const Key> keys() const { return keys_; }

 private:
  std::vector<Key> keys_;  // ascending in time
};

}  // namespace engine
