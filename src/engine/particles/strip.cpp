/*
 * Adds one quad between two ribbon points. Each point's `along` picks the sprite column, and its
 * two edges take the cell's bottom and top, so neighbouring strips join.
 */
#include "engine/particles/strip.h"
#include "engine/particles/mesh.h"

namespace engine {

void addStrip(Mesh& mesh, const StripPoint& from, const StripPoint& to, const SpriteAtlas::Cell& cell) {
  const auto add = [&](const StripPoint& point, Vec3 position, float v) {
    return mesh.add(position, {cell.uv.x + cell.uv.width * point.along, v}, packColor(point.color));
  };
  mesh.addQuad({add(from, from.lower, cell.uv.y), add(to, to.lower, cell.uv.y), add(to, to.upper, cell.uv.top()),
                add(from, from.upper, cell.uv.top())});
}

}  // namespace engine
