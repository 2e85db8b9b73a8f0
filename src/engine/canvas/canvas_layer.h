// One layer of the canvas: the elements under its object, drawn in tree order with later siblings on top.
// Canvas::addLayer creates it, and the Canvas lays it out and draws it while its object is active. The layer keeps
// its elements in a flat list in drawing order, and rebuilds the list only when the object tree has changed.
#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/canvas/element.h"
#include "engine/canvas/layer_layout.h"
#include "engine/draw/draw_list.h"

namespace engine {

class CanvasLayer;
class Graphic;
struct CanvasTools;

struct CanvasHit {
  Object* object = nullptr;
  Graphic* graphic = nullptr;
  CanvasLayer* layer = nullptr;
  Vec2 local{0, 0};  // in the element's local space
};

class CanvasLayer final : public Component {
 public:
  explicit CanvasLayer(int itsOrder) : order(itsOrder) {}

  const int order;  // higher orders are drawn in front

  // The minimum size of the canvas in units. Its actual size is the screen size divided by the smaller of the two
  // screen-to-reference ratios.
  static constexpr Vec2 reference{1080, 1920};

  float unitPixels() const { return unitPixels_; }  // pixels per canvas unit
  Vec2 size() const { return size_; }               // in canvas units; (0, 0) is the centre
  Vec2 toCanvas(Vec2 pixel) const { return pixel / unitPixels_ - size_ / 2.0f; }
  Vec2 toPixel(Vec2 canvas) const { return (canvas + size_ / 2.0f) * unitPixels_; }

  // Count the layout passes and the mesh builds. Neither grows while nothing changes.
  int layouts() const { return layouts_; }
  int builds() const { return builds_; }

 private:
  friend class Canvas;
  // `settle` marks the once-per-frame layout, in which elements that moved in the previous one may come to rest.
  void layout(Vec2 screen, const CanvasTools& tools, bool settle);
  void draw(DrawList& list);
  void hits(Vec2 pixel, std::vector<CanvasHit>& into);

  void collect(const Object& object, int parent);
  bool addEntry(const Object& object, int parent);
  void build(const CanvasTools& tools);
  void build(const LayerEntry& entry, const CanvasTools& tools);
  float buildPixels(const LayerEntry& entry) const;
  void draw(const LayerEntry& entry, DrawList& list);
  Placement drawnPlacement(const LayerEntry& entry) const;

  // Everything that a layout depends on. If it equals the previous state, the layout is skipped.
  struct State {
    std::uint64_t tree = 0;
    std::uint64_t changes = 0;
    std::uint32_t generation = 0;  // of the font atlas
    Vec2 screen{0, 0};
    friend bool operator==(const State&, const State&) = default;
  };
  State laidOut_;
  std::shared_ptr<std::uint64_t> changes_ = std::make_shared<std::uint64_t>(1);
  std::vector<LayerEntry> entries_;
  std::vector<Vertex> transformed_;  // transformed vertices of the graphic being drawn
  bool moves_ = false;               // some text moved; one more layout snaps it to whole pixels
  float unitPixels_ = 1;
  Vec2 size_ = reference;
  int layouts_ = 0;
  int builds_ = 0;
};

}  // namespace engine
