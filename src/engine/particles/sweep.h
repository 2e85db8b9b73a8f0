// The slash arc of a melee attack: a ring segment that moves from one angle to another and fades. Forward is 0
// degrees and right is 90. The sprite runs from the tail to the tip, with the outer edge at the top. The arc is
// horizontal or leans towards the camera. A leaning arc starts on the far side of its object, whichever way that
// faces, so it appears to swing down from above.
#pragma once

#include "engine/core/curve.h"
#include "engine/particles/material.h"
#include "engine/particles/ranges.h"
#include "engine/particles/sprite_atlas.h"

namespace engine {

struct Mesh;

struct SweepDef : Material {
  static const Fields& fields();
  Vec3 at{0, 0, 0};
  float radius = 1;  // of the outer edge
  float width = 0.5f;
  float from = -90, to = 90;
  float lean = 0;  // 0 is horizontal; 1 faces the camera
  float delay = 0, seconds = 0.3f;
  Curve tip = Curve::linear(0, 1);  // progress of each end from `from` to `to`, over the sweep's time
  Curve tail = Curve::linear(0, 1);
  ColorRamp colors;
};

void addSweep(Mesh& mesh, const SweepDef& def, float age, const Mat4& object, Vec3 viewDirection,
              const SpriteAtlas::Cell& cell);

}  // namespace engine
