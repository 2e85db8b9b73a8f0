#include "engine/world/atmosphere.h"

#include "engine/draw/draw_list.h"

namespace engine {

const Fields& Atmosphere::fields() {
  using A = Atmosphere;
  static const Fields list = Fields::of<A>({
      {"night", &A::night, "over the room where no lamp shines"},
      {"edges", &A::edges, "over the edges of the picture"},
      {"haze", &A::haze, "over figures that are far away"},
      {"hazeFrom", &A::hazeFrom, "where it begins: a distance from the eye, along the view"},
      {"hazeTo", &A::hazeTo, "where there is all of it"},
  });
  return list;
}

Cover::Cover(std::uint32_t over) {
  const auto part = [over](int byte) { return static_cast<float>(over >> 8 * byte & 255) / 255; };
  lay({part(0), part(1), part(2), part(3)});
}

std::uint32_t Cover::packed() const {
  const float share = 1 - rest_;
  if (share <= 0) return 0;
  return packColor({sum_.r / share, sum_.g / share, sum_.b / share, share});
}

}  // namespace engine
