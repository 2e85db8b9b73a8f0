// One textured segment of a ribbon. Trails, sweeps and lines are built from these.
#pragma once

#include "engine/particles/sprite_atlas.h"

namespace engine {

struct Mesh;

struct StripPoint {
  Vec3 lower{0, 0, 0}, upper{0, 0, 0};  // the ribbon's two edges at this point
  float along = 0;                      // fraction of the sprite's width
  Color color;
};

void addStrip(Mesh& mesh, const StripPoint& from, const StripPoint& to, const SpriteAtlas::Cell& cell);

// Returns the vector from the centre of a ribbon along `direction` to its upper edge, such that the ribbon faces a
// camera that looks along `viewDirection`.
inline Vec3 stripEdge(Vec3 direction, Vec3 viewDirection, float width) {
  return normalized(glm::cross(viewDirection, direction)) * (width / 2);
}

}  // namespace engine
