// The 2D user interface, in layers. Between frames the canvas keeps only the result of layout(); drawing changes
// nothing. The frame calls layout() after everything has moved. Code that needs positions earlier may call it too,
// because it is almost free when nothing has changed.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/canvas/canvas_layer.h"
#include "engine/canvas/canvas_tools.h"
#include "engine/scene/ref.h"

namespace engine {

class Scene;
class Template;

class Canvas {
 public:
  Canvas(Scene& scene, CanvasTools tools) : scene_(scene), tools_(std::move(tools)) {}

  // Creates an object with a CanvasLayer, under `parent` or at the scene's root. A higher order is drawn in front;
  // for equal orders the newer layer is. The layer is destroyed with its object.
  CanvasLayer& addLayer(std::string name, int order, Object* parent = nullptr);

  void setScreen(int width, int height);  // in pixels; the layers follow at the next layout
  Vec2 screen() const { return screen_; }
  const CanvasTools& tools() const { return tools_; }

  void layout();  // brings all visible layers up to date
  void draw(DrawList& list);

  // Has the next calls of draw() load and upload the sprites of a template's images, a few at a time. A large
  // sprite would otherwise cause a hitch when it is first shown. A headless run loads nothing. Objects called
  // `without` are left out, with all that is in them.
  void preloadSprites(const Template& source, std::string_view without = {});
  void preloadSprite(const std::string& name);

  // Lists the touchable graphics under a pixel, front to back. It updates the layout first.
  void hits(Vec2 pixel, std::vector<CanvasHit>& into);

  // Convert between screen pixels and an element's local space, using the last layout. They return false if the
  // element is on no visible layer or has a scale of 0.
  bool toLocal(const Element& element, Vec2 pixel, Vec2& local) const;
  bool toPixel(const Element& element, Vec2 local, Vec2& pixel) const;

 private:
  const std::vector<CanvasLayer*>& shownLayers();  // back to front
  void layout(bool settle);
  void uploadPreloaded(DrawList& list);

  Scene& scene_;
  CanvasTools tools_;
  Vec2 screen_{1080, 1920};
  std::vector<Ref<CanvasLayer>> layers_;  // sorted by order
  std::vector<CanvasLayer*> shown_;
  std::vector<std::string> spritesToPreload_;
};

}  // namespace engine
