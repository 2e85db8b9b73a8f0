/*
 * Describes the atmosphere's fields by name, and converts overlays from and to packed 32-bit
 * colours.
 */
#include "engine/world/atmosphere.h"

#include "engine/data/fields.h"
#include "engine/draw/draw_list.h"

namespace engine {

const Fields& Atmosphere::fields() {
  using A = Atmosphere;
  static const Fields list = Fields::of<A>({
      {"night", &A::night, "the darkness overlaid on the room where no lamp shines"},
      {"edges", &A::edges, "the vignette at the edges of the screen"},
      {"haze", &A::haze, "the fog over distant actors"},
      {"hazeFrom", &A::hazeFrom, "the distance from the camera at which the fog starts"},
      {"hazeTo", &A::hazeTo, "the distance at which the fog has its full strength"},
  });
  return list;
}

ColorOverlay::ColorOverlay(std::uint32_t over) {
  // The shift binds tighter than the mask: byte 3 of 0x80000000 is 128, about 0.5.
  const auto part = [over](int byte) { return static_cast<float>(over >> 8 * byte & 255) / 255; };
  lay({part(0), part(1), part(2), part(3)});
}

std::uint32_t ColorOverlay::packed() const {
  // sum_ is already weighted by alpha, so packing divides it out: red 0.5 at fraction 0.5 is full
  // red. Nothing laid would divide by zero.
  const float fraction = 1 - rest_;
  if (fraction <= 0) return 0;
  return packColor({sum_.r / fraction, sum_.g / fraction, sum_.b / fraction, fraction});
}

}  // namespace engine
