// A ribbon of light between two places, as beams and lightning are: its picture runs along it, and it may be
// jagged anew many times a second.
#pragma once

#include "engine/particles/material.h"
#include "engine/particles/strip.h"

namespace engine {

struct LineDef : Material {
  static const Fields& fields();
  float width = 0.3f;
  float length = 0;      // of one picture, which is repeated; 0: one along the whole line
  float uvSpeed = 0;     // pictures a second that run from the source to the target
  float jag = 0;         // how far it strays to the sides, at most
  float jagStep = 0.5f;  // the way from one bend to the next
  float jagRate = 20;    // new bends a second
  Color color;
};

// `time`: the seconds that have run for it.
void addLine(Mesh& mesh, const LineDef& def, Vec3 from, Vec3 to, float widthFactor, float time, Vec3 sight,
             const SpriteAtlas::Cell& cell);

}  // namespace engine
