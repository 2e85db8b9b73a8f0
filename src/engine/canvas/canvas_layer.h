// One sheet of the canvas: what lies below its object, drawn in tree order, later siblings on top. Made by
// Canvas::addLayer, which also lays it out and draws it while its object is active. It keeps its elements in one
// flat list in drawing order and renews that only when something came, went or moved in the tree.
#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/canvas/graphic.h"
#include "engine/canvas/layer_layout.h"

namespace engine {

class CanvasLayer;

struct CanvasHit {
  Object* object = nullptr;
  Graphic* graphic = nullptr;
  CanvasLayer* layer = nullptr;
  Vec2 local{0, 0};  // in its element's own space
};

class CanvasLayer final : public Component {
 public:
  explicit CanvasLayer(int itsOrder) : order(itsOrder) {}

  const int order;  // higher ones lie in front

  // The canvas has at least this size in units: the picture's size divided by the smaller of the two ratios.
  static constexpr Vec2 reference{1080, 1920};

  float unitPixels() const { return unitPixels_; }  // pixels for each canvas unit
  Vec2 size() const { return size_; }               // in canvas units; (0, 0) is the centre
  Vec2 toCanvas(Vec2 pixel) const { return pixel / unitPixels_ - size_ / 2.0f; }
  Vec2 toPixel(Vec2 canvas) const { return (canvas + size_ / 2.0f) * unitPixels_; }

  // How often everything was placed, and one graphic was built: at rest both stand still.
  int layouts() const { return layouts_; }
  int builds() const { return builds_; }

 private:
  friend class Canvas;
  // `settle`: this frame's layout, in which what moved in the last one may come to rest.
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

  // All that a layout depends on: when it is the same as last time, there is nothing to do.
  struct State {
    std::uint64_t tree = 0;
    std::uint64_t changes = 0;
    std::uint32_t letters = 0;  // the generation of their atlas
    Vec2 screen{0, 0};
    friend bool operator==(const State&, const State&) = default;
  };
  State laidOut_;
  std::shared_ptr<std::uint64_t> changes_ = std::make_shared<std::uint64_t>(1);
  std::vector<LayerEntry> entries_;
  std::vector<Vertex> placed_;  // of the graphic that is being drawn
  bool moves_ = false;          // letters lay elsewhere before: one more layout puts them in their final place
  float unitPixels_ = 1;
  Vec2 size_ = reference;
  int layouts_ = 0;
  int builds_ = 0;
};

}  // namespace engine
