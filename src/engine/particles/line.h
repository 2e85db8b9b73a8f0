// A ribbon between two points, for beams and lightning. Its sprite scrolls along it, and it can be given random
// jags that change many times per second.
#pragma once

#include "engine/particles/material.h"
#include "engine/particles/sprite_atlas.h"

namespace engine {

struct Mesh;

struct LineDef : Material {
  static const Fields& fields();
  float width = 0.3f;
  float length = 0;      // of one repeat of the sprite; 0 stretches it over the whole line
  float uvSpeed = 0;     // sprite repeats per second that scroll from the source to the target
  float jag = 0;         // the largest sideways offset
  float jagStep = 0.5f;  // the distance between two bends
  float jagRate = 20;    // how often per second the bends change
  Color color;
};

// `time` is the line's age in seconds.
void addLine(Mesh& mesh, const LineDef& def, Vec3 from, Vec3 to, float widthFactor, float time, Vec3 viewDirection,
             const SpriteAtlas::Cell& cell);

}  // namespace engine
