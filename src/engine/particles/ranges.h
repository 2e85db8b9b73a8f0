// Two field types for effects: Range, a number picked at random for each particle, and ColorRamp, a colour that
// changes over a lifetime.
//   "speed": 3             "speed": [2, 5]
//   "colors": "#ffb648"    "colors": [[0, "#fff6da"], [1, "#ff8a3d00"]]
#pragma once

#include <vector>

#include "engine/core/math.h"
#include "engine/core/random.h"
#include "engine/data/fields_fwd.h"

namespace engine {

struct Range {
  float min = 0, max = 0;
  float pick(Random& random) const { return min == max ? min : random.range(min, max); }
  friend bool operator==(const Range&, const Range&) = default;
};

class ColorRamp {
 public:
  struct Key {
    float time = 0;  // fraction of the lifetime
    Color color;
    friend bool operator==(const Key&, const Key&) = default;
  };
  ColorRamp() = default;  // white
  explicit ColorRamp(std::vector<Key> keys) : keys_(std::move(keys)) {}

  Color at(float time) const;
  const std::vector<Key>& keys() const { return keys_; }
  friend bool operator==(const ColorRamp&, const ColorRamp&) = default;

 private:
  std::vector<Key> keys_;  // sorted by time
};

template <>
struct FieldKind<Range> {
  static const FieldType type;
};
template <>
struct FieldKind<ColorRamp> {
  static const FieldType type;
};

}  // namespace engine
