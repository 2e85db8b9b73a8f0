// A line effect as content says it: a file of SO/LineEffectSOs, known by its name. Ribbons run between its two
// ends, and particles go with it. Offsets lie in the frame of the line: to its right, up, and along it. Plain
// data, never changed after loading; the LineEffectManager plays it.
#pragma once

#include <string_view>
#include <vector>

#include "engine/particles/line.h"
#include "engine/particles/particle_def.h"

namespace game {

enum class LinePart : std::uint8_t { Start, Center, End };

// Its emitter looks along the line. At the length 1 and the width 1 of the line it is as large as it says.
struct LineParticles : engine::ParticleDef {
  static const engine::Fields& fields();
  LinePart where = LinePart::Center;
  float lengthByLineLength = 1;  // how much the emitter's depth, the size of particles and
  float sizeByLineWidth = 1;     // the emitter's width and height follow the line
  float spaceByLineWidth = 1;
};

struct LineEffectSO {
  static constexpr std::string_view folder = "SO/LineEffectSOs";
  static const engine::Fields& fields();
  float width = 1;
  engine::Vec3 sourceOffset{0, 0, 0}, targetOffset{0, 0, 0};
  float timeS = -1;        // seconds of game time; -1: until it is removed
  bool isReverse = false;  // the ribbons run from the target to the source
  std::vector<engine::LineDef> lines;
  std::vector<LineParticles> particles;
};

}  // namespace game

template <>
struct engine::EnumNames<game::LinePart> {
  static constexpr std::string_view names[] = {"Start", "Center", "End"};
};
