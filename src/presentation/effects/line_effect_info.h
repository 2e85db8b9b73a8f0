// The definition of a line effect: a file in SO/LineEffectSOs, identified by its name. It has ribbons between its
// two ends, and particles. Offsets are in the line's coordinate system: right, up and along the line. It is plain
// data and immutable after loading; LineEffectManager plays it.
#pragma once

#include <string_view>
#include <vector>

#include "engine/particles/line.h"
#include "engine/particles/particle_def.h"

namespace game {

enum class LinePart : std::uint8_t { Start, Center, End };

// An emitter that points along the line. If it is proportional, its own sizes apply to a line of length 1 and
// width 1.
struct LineParticles : engine::ParticleDef {
  static const engine::Fields& fields();
  LinePart where = LinePart::Center;
  bool isProportional = true;    // if false, the line doesn't scale it
  float lengthByLineLength = 1;  // scales the emitter's depth with the line's length
  float sizeByLineWidth = 1;     // scales the particles' size with the line's width
  float spaceByLineWidth = 1;    // scales the emitter's width and height with the line's width
};

// What a caller may change for one line.
struct LineShape {
  float width = 1;
  engine::Vec3 sourceOffset{0, 0, 0}, targetOffset{0, 0, 0};
  float timeS = -1;  // seconds of game time; -1: until it is removed
};

struct LineEffectSO : LineShape {
  static constexpr std::string_view folder = "SO/LineEffectSOs";
  static const engine::Fields& fields();
  bool isReverse = false;  // the ribbons run from the target to the source
  std::vector<engine::LineDef> lines;
  std::vector<LineParticles> particles;
};

}  // namespace game

template <>
struct engine::EnumNames<game::LinePart> {
  static constexpr std::string_view names[] = {"Start", "Center", "End"};
};
