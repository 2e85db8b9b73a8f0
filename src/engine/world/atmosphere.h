// What lies in the air of a place, and what colour it gives to all that stands there: the night where no lamp
// shines, the dark edges of the picture, and the haze before figures that are far away. And how such colours lie
// over each other.
#pragma once

#include <cstdint>

#include "engine/data/fields.h"

namespace engine {

// The alpha of each says how much of it there is at most.
struct Atmosphere {
  static const Fields& fields();
  Color night{0, 0, 0, 0};
  Color edges{0, 0, 0, 0};
  Color haze{0, 0, 0, 0};
  float hazeFrom = 27, hazeTo = 32;  // distances from the eye, along the view
};

// Colours that are laid over a picture one after the other, as one: see Vertex::over.
class Cover {
 public:
  Cover() = default;
  explicit Cover(std::uint32_t over);

  void lay(Color color, float share = 1) {
    const float part = color.a * share;
    sum_ = sum_ * (1 - part) + Vec3(color.r, color.g, color.b) * part;
    rest_ *= 1 - part;
  }
  void lay(const Cover& other) {
    sum_ = sum_ * other.rest_ + other.sum_;
    rest_ *= other.rest_;
  }
  std::uint32_t packed() const;

 private:
  Vec3 sum_{0, 0, 0};
  float rest_ = 1;  // what is still seen of the picture
};

}  // namespace engine
