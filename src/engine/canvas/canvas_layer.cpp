#include "engine/canvas/canvas_layer.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/graphic.h"
#include "engine/canvas/scroll_view.h"
#include "engine/draw/camera.h"
#include "engine/draw/font.h"
#include "engine/scene/object.h"

namespace engine {

void CanvasLayer::layout(Vec2 screen, const CanvasTools& tools, bool settle) {
  const State now{object().treeVersion(), *changes_, tools.fonts.generation(), screen};
  if (now == laidOut_ && !(moves_ && settle)) return;
  if (now.tree != laidOut_.tree) {
    entries_.clear();
    for (const Object* child : object().children()) collect(*child, -1);
  }
  unitPixels_ = std::min(screen.x / reference.x, screen.y / reference.y);
  size_ = screen / unitPixels_;
  LayerLayout(entries_, size_, unitPixels_, tools).run();
  build(tools);
  laidOut_ = now;
  ++layouts_;
}

// --- collecting elements

// An object without an Element gets no entry: its children belong to the nearest ancestor that has one.
void CanvasLayer::collect(const Object& object, int parent) {
  if (!object.activeInHierarchy()) return;
  const int own = static_cast<int>(entries_.size());
  const bool isEntry = addEntry(object, parent);
  for (const Object* child : object.children()) collect(*child, isEntry ? own : parent);
  if (isEntry) entries_[own].end = static_cast<int>(entries_.size());
}

bool CanvasLayer::addEntry(const Object& object, int parent) {
  LayerEntry entry;
  entry.parent = parent;
  for (const auto& component : object.components()) {
    if (auto* part = dynamic_cast<CanvasPart*>(component.get())) {
      if (part->layerChanges_ != changes_) part->layerChanges_ = changes_;
      part->join(entry);
    } else if (auto* scroll = dynamic_cast<ScrollView*>(component.get())) {
      entry.scroll = scroll;
    }
  }
  if (entry.element) entries_.push_back(entry);
  return entry.element != nullptr;
}

// --- building meshes

void CanvasLayer::build(const CanvasTools& tools) {
  moves_ = false;
  for (const LayerEntry& entry : entries_) {
    if (!entry.graphic) continue;
    build(entry, tools);
    if (entry.moves && entry.graphic->mesh_.hasGlyphs) moves_ = true;
  }
}

void CanvasLayer::build(const LayerEntry& entry, const CanvasTools& tools) {
  Graphic& graphic = *entry.graphic;
  const Rect rect = entry.element->rect();
  bool isDue = graphic.changed_ || graphic.builtRect_ != rect;
  if (!isDue && !graphic.mesh_.hasGlyphs) return;

  const float pixels = buildPixels(entry);
  const std::uint32_t generation = tools.fonts.generation();
  if (graphic.mesh_.hasGlyphs) {
    isDue |= generation != graphic.builtGeneration_;
    isDue |= std::abs(pixels - graphic.builtPixels_) > 1e-3f * pixels;
  }
  if (!isDue) return;
  graphic.changed_ = false;
  graphic.builtRect_ = rect;
  graphic.builtPixels_ = pixels;
  graphic.builtGeneration_ = generation;
  graphic.mesh_.clear();
  graphic.build(graphic.mesh_, rect, pixels, tools);
  ++builds_;
}

// While the scale is animated, glyphs are rasterized at the nearest of a few sizes, three per doubling. Otherwise
// every size in between would leave a whole set of glyphs in the atlas.
float CanvasLayer::buildPixels(const LayerEntry& entry) const {
  const float scale = entry.element->toCanvas().scale();
  if (!entry.scales) return unitPixels_ * scale;
  return unitPixels_ * std::exp2(std::round(std::log2(std::max(scale, 0.05f)) * 3) / 3);
}

// --- drawing

void CanvasLayer::draw(DrawList& list) {
  list.setCamera(canvasProjection(size_.x, size_.y));
  for (const LayerEntry& entry : entries_) {
    const bool isCutOff = entry.isClipped && (entry.clip.width <= 0 || entry.clip.height <= 0);
    if (entry.graphic && entry.element->drawnAlpha() > 0 && !isCutOff) draw(entry, list);
  }
}

void CanvasLayer::draw(const LayerEntry& entry, DrawList& list) {
  const GraphicMesh& mesh = entry.graphic->mesh_;
  const Placement placement = drawnPlacement(entry);
  const float strength = entry.element->drawnAlpha() * entry.graphic->strength;
  const auto alpha = static_cast<std::uint32_t>(std::lround(strength * 256));
  transformed_.clear();
  for (const Vertex& vertex : mesh.vertices) {
    const Vec2 position = placement({vertex.position.x, vertex.position.y});
    const std::uint32_t color = (vertex.color & 0xFFFFFF) | ((vertex.color >> 24) * alpha >> 8) << 24;
    transformed_.push_back({{position.x, position.y, 0}, vertex.uv, color, vertex.over});
  }
  for (std::size_t i = 0; i < mesh.runs.size(); ++i) {
    const GraphicMesh::Run& run = mesh.runs[i];
    const bool isLast = i + 1 == mesh.runs.size();
    const std::size_t endVertex = isLast ? mesh.vertices.size() : mesh.runs[i + 1].firstVertex;
    const std::size_t endIndex = isLast ? mesh.indices.size() : mesh.runs[i + 1].firstIndex;
    DrawState state = run.state;
    state.grey = entry.graphic->grey();
    if (entry.isClipped) state.clip = entry.clip;
    list.add(state, std::span(transformed_).subspan(run.firstVertex, endVertex - run.firstVertex),
             std::span(mesh.indices).subspan(run.firstIndex, endIndex - run.firstIndex));
  }
}

// Text at rest is snapped to whole pixels to keep it sharp. Moving text is not, because it would jitter.
Placement CanvasLayer::drawnPlacement(const LayerEntry& entry) const {
  Placement placement = entry.element->toCanvas();
  if (entry.graphic->mesh_.hasGlyphs && !entry.moves && placement.isUpright())
    placement.origin = toCanvas(glm::round(toPixel(placement.origin)));
  return placement;
}

// --- hit testing

void CanvasLayer::hits(Vec2 pixel, std::vector<CanvasHit>& into) {
  const Vec2 point = toCanvas(pixel);
  for (auto entry = entries_.rbegin(); entry != entries_.rend(); ++entry) {
    Graphic* graphic = entry->graphic;
    if (!graphic || !graphic->touchable || (entry->isClipped && !entry->clip.contains(pixel))) continue;
    Vec2 local;
    if (!entry->element->toLocal(point, local) || !entry->element->rect().contains(local)) continue;
    if (graphic->takesTouch(local)) into.push_back({&graphic->object(), graphic, this, local});
  }
}

}  // namespace engine
