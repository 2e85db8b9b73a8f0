// A piece of a ribbon with a part of a picture on it: trails, blades of light and lines are made of such.
#pragma once

#include "engine/particles/mesh.h"
#include "engine/particles/sprite_atlas.h"

namespace engine {

struct StripPoint {
  Vec3 lower{0, 0, 0}, upper{0, 0, 0};  // its two edges there
  float along = 0;                      // share of the picture's width
  Color color;
};

void addStrip(Mesh& mesh, const StripPoint& from, const StripPoint& to, const SpriteAtlas::Cell& cell);

// From the middle of a ribbon that runs along `direction` to its upper edge, so that its flat side is seen by an
// eye that looks along `sight`.
inline Vec3 stripEdge(Vec3 direction, Vec3 sight, float width) {
  return normalized(glm::cross(sight, direction)) * (width / 2);
}

}  // namespace engine
