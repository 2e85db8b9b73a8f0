// The blade of light that a blow draws through the air: a piece of a ring that runs from one angle to another and
// fades, forward being 0 degrees and right 90. Its picture shows the blade from its tail to its tip, the outer
// edge above. It lies level, or leans towards the eye; then it begins on the far side of its object, whichever way
// that looks, and so comes down from above.
#pragma once

#include "engine/particles/material.h"
#include "engine/particles/ranges.h"
#include "engine/particles/strip.h"

namespace engine {

struct SweepDef : Material {
  static const Fields& fields();
  Vec3 at{0, 0, 0};
  float radius = 1;  // of the outer edge
  float width = 0.5f;
  float from = -90, to = 90;
  float lean = 0;  // 0: level; 1: its flat side is seen
  float delay = 0, seconds = 0.3f;
  Curve tip = Curve::linear(0, 1);  // how far its ends are on their way, over its time
  Curve tail = Curve::linear(0, 1);
  ColorRamp colors;
};

void addSweep(Mesh& mesh, const SweepDef& def, float age, const Mat4& object, Vec3 sight,
              const SpriteAtlas::Cell& cell);

}  // namespace engine
