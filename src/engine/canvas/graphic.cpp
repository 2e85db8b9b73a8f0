/*
 * Collects a graphic's triangles in runs and lists the fields that graphics share. begin() has to
 * come before the first vertex, because addVertex() reads the last run to number its vertices.
 */
#include "engine/canvas/graphic.h"

#include "engine/canvas/layer_layout.h"
#include "engine/data/fields.h"

namespace engine {

void GraphicMesh::clear() {
  vertices.clear();
  indices.clear();
  runs.clear();
  hasGlyphs = false;
}

// Both offsets are the current ends of the lists, so whatever is added next belongs to this run.
void GraphicMesh::begin(const DrawState& state) {
  runs.push_back({state, static_cast<std::uint32_t>(vertices.size()), static_cast<std::uint32_t>(indices.size())});
}

// Goes counterclockwise from the lower left corner; the two triangles share the diagonal that
// starts at `first`.
void GraphicMesh::addRect(Rect rect, Rect uv, std::uint32_t color) {
  const std::uint32_t first = addVertex({rect.x, rect.y}, {uv.x, uv.y}, color);
  addVertex({rect.right(), rect.y}, {uv.right(), uv.y}, color);
  addVertex({rect.right(), rect.top()}, {uv.right(), uv.top()}, color);
  addVertex({rect.x, rect.top()}, {uv.x, uv.top()}, color);
  addTriangle(first, first + 1, first + 2);
  addTriangle(first, first + 2, first + 3);
}

void Graphic::join(LayerEntry& entry) { entry.graphic = this; }

const Fields& Graphic::fields() {
  static const Fields list = Fields::of<Graphic>({
      {"color", &Graphic::color_, "multiplied with the texture"},
      {"grey", &Graphic::grey_, "desaturation; 1 is fully grey", {.min = 0, .max = 1}},
      {"touchable", &Graphic::touchable, "receives touches and clicks"},
  });
  return list;
}

}  // namespace engine
