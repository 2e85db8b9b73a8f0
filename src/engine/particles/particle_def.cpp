#include "engine/particles/particle_def.h"

namespace engine {

const Fields& Material::fields() {
  static const Fields list = Fields::of<Material>({
      {"picture", &Material::picture, "none: plain colour", {.refersTo = "picture"}},
      {"glows", &Material::glows, "is light: added to what lies behind"},
      {"layer", &Material::layer, "Air: above all; Upright: among the figures; Floor: below them"},
  });
  return list;
}

const Fields& ParticleDef::fields() {
  using D = ParticleDef;
  constexpr FieldRule count{.min = 0, .max = 1000};
  constexpr FieldRule notNegative{.min = 0};
  static const Fields list = Fields::of<D, Material>({
      {"burst", &D::burst, "so many at once", count},
      {"rate", &D::rate, "so many a second, as long as the duration", count},
      {"delay", &D::delay, "seconds before the first", notNegative},
      {"duration", &D::duration, "seconds in which the rate counts; a loop begins anew after it", {.min = 0.02}},
      {"loop", &D::loop, "until somebody stops it"},
      {"at", &D::at, "the middle of the emitter"},
      {"shape", &D::shape, "a cone is a point with a direction and a spread"},
      {"extent", &D::extent, "width, height and depth; a line runs along the depth", notNegative},
      {"direction", &D::direction, "of the flight; none: away from the middle"},
      {"spread", &D::spread, "degrees off the direction, at most", {.min = 0, .max = 180}},
      {"follows", &D::follows, "stays with the object when that moves, turns or grows"},
      {"life", &D::life, "seconds", {.min = 0.01}},
      {"speed", &D::speed, "units a second"},
      {"gravity", &D::gravity, "units a second, by the second; below 0 it rises"},
      {"drag", &D::drag, "the share of the speed that is lost, by the second", notNegative},
      {"frames", &D::frames, "pictures side by side in the one", {.min = 1, .max = 64}},
      {"cycles", &D::cycles, "how often these are run through in a life; 0: each keeps one", notNegative},
      {"facing", &D::facing, "Eye, Flight (its right side ahead), Upright or Floor"},
      {"pivot", &D::pivot, "the point of the picture that stands at its place; [0.5, 0] is its foot"},
      {"size", &D::size, "height", notNegative},
      {"sizes", &D::sizes, "by which the size is multiplied over its life", notNegative},
      {"stretch", &D::stretch, "in flight: longer by the way of so many seconds", notNegative},
      {"turn", &D::turn, "degrees at birth"},
      {"spin", &D::spin, "degrees a second"},
      {"colors", &D::colors, "over its life"},
      {"tints", &D::tints, "each takes one of them, multiplied with the colours"},
  });
  return list;
}

}  // namespace engine
