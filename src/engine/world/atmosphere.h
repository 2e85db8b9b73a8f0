// Atmosphere holds the colours that an environment overlays on the world: darkness where no lamp shines, a
// vignette at the screen's edges, and distance fog on actors. ColorOverlay combines such colours.
#pragma once

#include <cstdint>

#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"

namespace engine {

// The alpha of each colour is its maximum strength.
struct Atmosphere {
  static const Fields& fields();
  Color night{0, 0, 0, 0};
  Color edges{0, 0, 0, 0};
  Color haze{0, 0, 0, 0};
  float hazeFrom = 27, hazeTo = 32;  // distances from the camera, along the view direction
};

// Combines colours that are alpha-blended over a texture one after another into one colour: see Vertex::over.
class ColorOverlay {
 public:
  ColorOverlay() = default;
  explicit ColorOverlay(std::uint32_t over);

  void lay(Color color, float fraction = 1) {
    const float part = color.a * fraction;
    sum_ = sum_ * (1 - part) + Vec3(color.r, color.g, color.b) * part;
    rest_ *= 1 - part;
  }
  void lay(const ColorOverlay& other) {
    sum_ = sum_ * other.rest_ + other.sum_;
    rest_ *= other.rest_;
  }
  std::uint32_t packed() const;

 private:
  Vec3 sum_{0, 0, 0};
  float rest_ = 1;  // the fraction of the texture that still shows through
};

}  // namespace engine
