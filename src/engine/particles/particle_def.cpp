/*
 * Lists the editable fields of Material and ParticleDef, giving each a name, a pointer to the
 * member, a help text and, where needed, a rule for its values. Each list is a local static, built
 * on the first call and shared by later ones. The limits matter beyond input checking, since the
 * simulation and the mesh builder divide by some of these values without testing them.
 */
#include "engine/particles/particle_def.h"
#include "engine/data/fields.h"

namespace engine {

// The cell is left out because the loading code sets it from the sprite.
const Fields& Material::fields() {
  static const Fields list = Fields::of<Material>({
      {"sprite", &Material::sprite, "the sprite's name; empty for a plain colour", {.refersTo = "sprite"}},
      {"glows", &Material::glows, "use additive blending"},
      {"layer", &Material::layer, "Air: on top; Upright: sorted with the actors; Floor: below them"},
  });
  return list;
}

const Fields& ParticleDef::fields() {
  using D = ParticleDef;
  // The upper limit bounds the work: at a rate of 1000 and a life of 2 seconds, about 2000
  // particles are alive at once.
  constexpr FieldRule count{.min = 0, .max = 1000};
  constexpr FieldRule notNegative{.min = 0};
  // Several minimums protect other code. A looping emitter with a duration of 0 would use up no
  // time per pass, so ParticleSystem::emit would not end. Particle age is divided by life, and the
  // sprite's width by frames, which is also a modulus in frameOf. Gravity has no minimum, as its
  // sign is meaningful.
  static const Fields list = Fields::of<D, Material>({
      {"burst", &D::burst, "particles emitted at once", count},
      {"rate", &D::rate, "particles per second during the duration", count},
      {"delay", &D::delay, "seconds before the first particle", notNegative},
      {"duration", &D::duration, "seconds of emission; a loop restarts after it", {.min = 0.02}},
      {"loop", &D::loop, "repeat until the effect is stopped"},
      {"at", &D::at, "the centre of the emitter"},
      {"shape", &D::shape, "the emitter's shape; for a cone, use a point with a spread"},
      {"extent", &D::extent, "width, height and depth; a line runs along the depth", notNegative},
      {"direction", &D::direction, "of the initial velocity; zero: away from the centre"},
      {"spread", &D::spread, "the largest deviation from the direction, in degrees", {.min = 0, .max = 180}},
      {"follows", &D::follows, "particles move, rotate and scale with the object"},
      {"life", &D::life, "a particle's lifetime, in seconds", {.min = 0.01}},
      {"speed", &D::speed, "the initial speed, in units per second"},
      {"gravity", &D::gravity, "units per second squared; negative values make particles rise"},
      {"drag", &D::drag, "exponential decay rate of the speed, per second", notNegative},
      {"frames", &D::frames, "frames side by side in the sprite", {.min = 1, .max = 64}},
      {"cycles", &D::cycles, "flipbook cycles per life; 0: one random frame per particle", notNegative},
      {"facing", &D::facing, "Eye (the camera), Flight (right side along the velocity), Upright or Floor"},
      {"pivot", &D::pivot, "the point of the sprite at the particle's position; [0.5, 0] is the bottom"},
      {"size", &D::size, "a particle's height, in world units", notNegative},
      {"sizes", &D::sizes, "size multiplier over the particle's life", notNegative},
      {"stretch", &D::stretch, "for Flight: adds the distance flown in this many seconds", notNegative},
      {"turn", &D::turn, "initial rotation in degrees"},
      {"spin", &D::spin, "degrees per second"},
      {"colors", &D::colors, "colour over the particle's life"},
      {"tints", &D::tints, "each particle picks one at random; multiplied with the colours"},
  });
  return list;
}

}  // namespace engine
