// Everything flat that the player sees, in layers. Canvas keeps no state of its own between frames but what
// layout() worked out; drawing changes nothing. The frame calls layout() when all has moved; who needs places
// earlier calls it as well, as it does next to nothing when nothing has changed.
#pragma once

#include <string>
#include <vector>

#include "engine/canvas/canvas_layer.h"
#include "engine/canvas/element.h"
#include "engine/canvas/graphic.h"
#include "engine/draw/draw_list.h"
#include "engine/scene/object.h"

namespace engine {

class Scene;

class Canvas {
 public:
  Canvas(Scene& scene, CanvasTools tools) : scene_(scene), tools_(std::move(tools)) {}

  // A new object that is a layer, below `parent` or at the top. A higher order lies in front, of equal ones the
  // newer. The layer ends with its object.
  CanvasLayer& addLayer(std::string name, int order, Object* parent = nullptr);

  void setScreen(int width, int height);  // in pixels; the layers follow at the next layout
  Vec2 screen() const { return screen_; }
  const CanvasTools& tools() const { return tools_; }

  void layout();  // brings all shown layers up to date
  void draw(DrawList& list);

  // Everything touchable under a point, front first, as it is now.
  void hits(Vec2 pixel, std::vector<CanvasHit>& into);

  // Between the screen's pixels and an element's own space, as laid out last. False when it is on no shown layer,
  // or flat (a scale of 0).
  bool toLocal(const Element& element, Vec2 pixel, Vec2& local) const;
  bool toPixel(const Element& element, Vec2 local, Vec2& pixel) const;

 private:
  const std::vector<CanvasLayer*>& shownLayers();  // back to front
  void layout(bool settle);
  Scene& scene_;
  CanvasTools tools_;
  Vec2 screen_{1080, 1920};
  std::vector<Ref<CanvasLayer>> layers_;  // by order
  std::vector<CanvasLayer*> shown_;
};

}  // namespace engine
