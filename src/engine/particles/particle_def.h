// Plain data that describes how particles are emitted, move and look: sparks, dust, leaves, and single sprites
// that grow and fade (a burst of one stationary particle). Lengths are world units in the emitter object's space,
// times are seconds and angles are degrees. A curve over a particle's life runs from 0 to 1.
#pragma once

#include "engine/core/curve.h"
#include "engine/particles/material.h"
#include "engine/particles/ranges.h"

namespace engine {

enum class EmitterShape : std::uint8_t { Point, Circle, Ring, Box, Line };

// How a particle is oriented. Eye faces the camera (a billboard). Flight does too, with its right side pointing
// along the velocity. Upright stands on the ground, and Floor lies flat on it.
enum class Facing : std::uint8_t { Eye, Flight, Upright, Floor };

struct ParticleDef : Material {
  static const Fields& fields();

  // --- emission: the burst at once, then `rate` per second for `duration`; a loop repeats both
  int burst = 0;
  float rate = 0;
  float delay = 0;
  float duration = 1;
  bool loop = false;

  // --- position and direction; a cone is a point with a direction and a spread
  Vec3 at{0, 0, 0};
  EmitterShape shape = EmitterShape::Point;
  Vec3 extent{1, 1, 1};     // full width, height and depth; a line runs along the depth
  Vec3 direction{0, 0, 0};  // zero: away from the centre
  float spread = 0;         // the largest deviation from the direction
  bool follows = false;     // simulated in local space: particles move, rotate and scale with the object

  // --- life
  Range life{1, 1};
  Range speed;
  float gravity = 0;
  float drag = 0;  // exponential decay rate of the speed, per second

  // --- appearance
  int frames = 1;    // frames side by side in the sprite
  float cycles = 0;  // flipbook cycles per life; 0 gives each particle one random frame
  Facing facing = Facing::Eye;
  Vec2 pivot{0.5f, 0.5f};            // the point of the sprite that is at the particle's position
  Range size{1, 1};                  // height; the width follows from the sprite's aspect ratio
  Curve sizes = Curve::constant(1);  // size multiplier over the particle's life
  float stretch = 0;                 // Facing::Flight: lengthens it by the distance flown in this time
  Range turn, spin;
  ColorRamp colors;
  std::vector<Color> tints;  // each particle picks one at random
};

template <>
struct EnumNames<EmitterShape> {
  static constexpr std::string_view names[] = {"Point", "Circle", "Ring", "Box", "Line"};
};
template <>
struct EnumNames<Facing> {
  static constexpr std::string_view names[] = {"Eye", "Flight", "Upright", "Floor"};
};

}  // namespace engine
