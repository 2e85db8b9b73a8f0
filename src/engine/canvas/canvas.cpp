#include "engine/canvas/canvas.h"

#include <algorithm>
#include <ranges>

#include "engine/canvas/image.h"
#include "engine/draw/bitmap.h"
#include "engine/draw/font.h"
#include "engine/scene/scene.h"
#include "engine/scene/template.h"

namespace engine {

CanvasLayer& Canvas::addLayer(std::string name, int order, Object* parent) {
  CanvasLayer& layer = scene_.create(std::move(name), parent).add<CanvasLayer>(order);
  std::erase_if(layers_, [](const Ref<CanvasLayer>& known) { return !known; });
  const auto place = std::ranges::upper_bound(layers_, order, {}, [](const auto& known) { return known->order; });
  layers_.insert(place, &layer);
  return layer;
}

void Canvas::setScreen(int width, int height) { screen_ = Vec2(std::max(width, 1), std::max(height, 1)); }

const std::vector<CanvasLayer*>& Canvas::shownLayers() {
  shown_.clear();
  for (const Ref<CanvasLayer>& layer : layers_)
    if (layer && layer->isShown()) shown_.push_back(layer.get());
  return shown_;
}

void Canvas::layout() { layout(true); }

void Canvas::layout(bool settle) {
  // A glyph that doesn't fit resets the font atlas, so the labels built before it must be rebuilt. The rounds are
  // limited, because this would never end if the visible glyphs needed more than one atlas.
  for (int round = 0; round < 3; ++round) {
    const std::uint32_t generation = tools_.fonts.generation();
    for (CanvasLayer* layer : shownLayers()) layer->layout(screen_, tools_, settle);
    if (tools_.fonts.generation() == generation) return;
  }
}

void Canvas::draw(DrawList& list) {
  layout(false);  // an object may have been destroyed since the last layout
  uploadPreloaded(list);
  for (CanvasLayer* layer : shownLayers()) layer->draw(list);
}

// What is added last comes first, and the background, which takes longest, is the first of a panel's images.
void Canvas::preloadSprites(const Template& source, std::string_view without) {
  const std::span<const TemplateNode> nodes = source.nodes();
  const auto isLeftOut = [&](const TemplateNode& node) {
    for (const TemplateNode* one = &node; one->parent >= 0; one = &nodes[static_cast<std::size_t>(one->parent)])
      if (!without.empty() && one->name == without) return true;
    return false;
  };
  for (const TemplateNode& node : nodes | std::views::reverse)
    for (const TemplateNode::Part& part : node.parts) {
      const auto* image = dynamic_cast<const Image*>(part.component.get());
      if (image && !image->sprite().empty() && !isLeftOut(node)) preloadSprite(image->sprite());
    }
}

void Canvas::preloadSprite(const std::string& name) {
  if (std::ranges::find(spritesToPreload_, name) == spritesToPreload_.end()) spritesToPreload_.push_back(name);
}

// The renderer uploads the texture of a transparent rectangle, but draws nothing.
void Canvas::uploadPreloaded(DrawList& list) {
  constexpr int pixelsPerFrame = 100'000;
  for (int pixels = 0; pixels < pixelsPerFrame && !spritesToPreload_.empty(); spritesToPreload_.pop_back())
    if (const auto sprite = tools_.sprite(spritesToPreload_.back())) {
      list.addRect({.texture = sprite.get()}, {}, {}, {0, 0, 0, 0});
      pixels += sprite->width * sprite->height;
    }
}

void Canvas::hits(Vec2 pixel, std::vector<CanvasHit>& into) {
  layout(false);
  into.clear();
  const std::vector<CanvasLayer*>& layers = shownLayers();
  for (auto layer = layers.rbegin(); layer != layers.rend(); ++layer) (*layer)->hits(pixel, into);
}

bool Canvas::toLocal(const Element& element, Vec2 pixel, Vec2& local) const {
  const auto* layer = element.object().getInParents<CanvasLayer>();
  return layer && layer->isShown() && element.toLocal(layer->toCanvas(pixel), local);
}

bool Canvas::toPixel(const Element& element, Vec2 local, Vec2& pixel) const {
  const auto* layer = element.object().getInParents<CanvasLayer>();
  if (!layer || !layer->isShown()) return false;
  pixel = layer->toPixel(element.toCanvas()(local));
  return true;
}

}  // namespace engine
