// How particles are born, move and look, as plain data: sparks, dust, leaves, and single pictures that grow and
// fade (a burst of one that doesn't move). Lengths are world units in the space of the emitter's object, times
// seconds, angles degrees; "over its life" means a curve from 0 to 1.
#pragma once

#include "engine/core/curve.h"
#include "engine/particles/material.h"
#include "engine/particles/ranges.h"

namespace engine {

enum class EmitterShape : std::uint8_t { Point, Circle, Ring, Box, Line };

// Eye: turned to who looks; Flight: the same, its right side ahead; Upright: stands on the floor; Floor: lies on
// it.
enum class Facing : std::uint8_t { Eye, Flight, Upright, Floor };

struct ParticleDef : Material {
  static const Fields& fields();

  // --- birth: all of a burst at once, then by the rate as long as `duration`; a loop does it again and again
  int burst = 0;
  float rate = 0;
  float delay = 0;
  float duration = 1;
  bool loop = false;

  // --- where, and which way. A cone is a point with a direction and a spread.
  Vec3 at{0, 0, 0};
  EmitterShape shape = EmitterShape::Point;
  Vec3 extent{1, 1, 1};     // full width, height and depth; a line runs along the depth
  Vec3 direction{0, 0, 0};  // none: away from the middle
  float spread = 0;         // how far off the direction, at most
  bool follows = false;     // stays with the object, also when that moves, turns or grows

  // --- life
  Range life{1, 1};
  Range speed;
  float gravity = 0;
  float drag = 0;  // the share of the speed that is lost in a short time, by the second

  // --- look
  int frames = 1;    // pictures side by side in the one
  float cycles = 0;  // how often these are run through in a life; 0: each particle keeps one of them
  Facing facing = Facing::Eye;
  Vec2 pivot{0.5f, 0.5f};            // the point of the picture that stands at its place
  Range size{1, 1};                  // height; the width follows from the picture
  Curve sizes = Curve::constant(1);  // over its life
  float stretch = 0;                 // in flight: longer by the way of so many seconds
  Range turn, spin;
  ColorRamp colors;
  std::vector<Color> tints;  // each particle takes one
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
