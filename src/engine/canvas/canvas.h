// Everything flat that the player sees, in layers. A layer is an object with a CanvasLayer; elements below it are
// drawn in tree order, later siblings on top. Canvas keeps no state of its own between frames but what layout()
// worked out; drawing changes nothing.
#pragma once

#include <span>
#include <vector>

#include "engine/canvas/element.h"
#include "engine/canvas/graphic.h"
#include "engine/draw/draw_list.h"
#include "engine/scene/object.h"

namespace engine {

class Scene;

// Put on a layer's root object, which needs no Element of its own.
class CanvasLayer final : public Component {
 public:
  int order = 0;  // higher ones lie in front
  // The canvas has at least this size in units: the picture's size divided by the smaller of the two ratios.
  Vec2 reference{1080, 1920};

  float unitPixels() const { return unitPixels_; }  // pixels for each canvas unit
  Vec2 size() const { return size_; }               // in canvas units; (0, 0) is the centre
  Vec2 toCanvas(Vec2 pixel) const;
  Vec2 toPixel(Vec2 canvas) const;

  // How often something was laid out or built: at rest these stand still.
  int layouts() const { return layouts_; }
  int builds() const { return builds_; }

 private:
  friend class Canvas;
  struct Entry;  // one element with what is beside it, in drawing order
  void layout(Vec2 screen, const CanvasTools& tools);
  void draw(DrawList& list, const CanvasTools& tools);

  std::vector<Entry> entries_;
  std::uint64_t changes_ = 1;
  std::uint64_t laidOut_ = 0;
  std::uint64_t treeVersion_ = 0;
  float unitPixels_ = 1;
  Vec2 size_{0, 0};
  int layouts_ = 0;
  int builds_ = 0;

 public:
  CanvasLayer();
  ~CanvasLayer() override;
};

struct CanvasHit {
  Object* object = nullptr;
  Graphic* graphic = nullptr;
  Vec2 local{0, 0};  // in its element's own space
};

class Canvas {
 public:
  Canvas(Scene& scene, CanvasTools tools) : scene_(scene), tools_(tools) {}

  void setScreen(int width, int height);
  Vec2 screen() const { return screen_; }
  const CanvasTools& tools() const { return tools_; }

  void layout();  // brings all shown layers up to date; next to nothing to do when nothing changed
  void draw(DrawList& list);

  // Everything touchable under a point, front first.
  void hits(Vec2 pixel, std::vector<CanvasHit>& into);

  // Between the screen's pixels and an element's own space. False when it is on no shown layer, or flat.
  bool toLocal(const Element& element, Vec2 pixel, Vec2& local) const;
  bool toPixel(const Element& element, Vec2 local, Vec2& pixel) const;

 private:
  std::vector<CanvasLayer*>& layers();  // shown ones, back to front
  Scene& scene_;
  CanvasTools tools_;
  Vec2 screen_{1080, 1920};
  std::vector<CanvasLayer*> layers_;
};

}  // namespace engine
