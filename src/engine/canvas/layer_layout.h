// Computes the sizes and positions of one layer's elements. Sizes depend on each other in both directions: a
// column's height depends on its labels, and a label's height depends on the column's width. So widths are
// resolved before heights, each first bottom-up (elements that fit their content) and then top-down. One run
// resolves everything, however deeply rows, columns and fitted labels are nested. Used only by CanvasLayer.
#pragma once

#include <vector>

#include "engine/core/math.h"

namespace engine {

class Arrange;
class Element;
class FitContent;
class Graphic;
class ScrollView;
struct CanvasTools;

// An Element and the other canvas components on its object. A layer lists them in drawing order, parents first.
struct LayerEntry {
  Element* element = nullptr;
  Graphic* graphic = nullptr;
  const Arrange* arrange = nullptr;
  const FitContent* fit = nullptr;
  ScrollView* scroll = nullptr;
  int parent = -1;  // -1: the layer itself
  int end = 0;      // index of the first entry after this one's descendants

  Vec2 wanted{0, 0};  // its preferred size in an Arrange
  Vec2 size{0, 0};
  Vec2 corner{0, 0};    // in an Arrange: its lower left corner, relative to the parent's
  bool moves = false;   // its transform changed in the last layout
  bool scales = false;  // its scale changed in the last layout, or depends on a perspective
  bool isClipped = false;
  Rect clip;  // in whole pixels
};

class LayerLayout {
 public:
  LayerLayout(std::vector<LayerEntry>& entries, Vec2 size, float unitPixels, const CanvasTools& tools)
      : entries_(entries), size_(size), unitPixels_(unitPixels), tools_(tools) {}

  void run();

 private:
  // `axis` is 0 for x and 1 for y.
  void measure(int axis);
  void distribute(int axis);
  float wantedSize(const LayerEntry& entry, int axis) const;
  float contentSize(const LayerEntry& entry, int axis) const;
  float distributedSize(const LayerEntry& entry, int axis) const;

  void place();
  void placeEntry(LayerEntry& entry);
  void arrangeChildren(const LayerEntry& entry);
  void arrangeGrid(const LayerEntry& entry, Vec2 room);
  Vec2 pivotPoint(const LayerEntry& entry, Rect room) const;
  void scrollContent(const LayerEntry& window, const LayerEntry& content, Vec2& pivotPoint) const;
  void clip(LayerEntry& entry) const;
  bool centerScrolls();

  template <class Do>
  void eachChild(const LayerEntry& entry, Do&& work) const {
    const int first = static_cast<int>(&entry - entries_.data()) + 1;
    for (int i = first; i < entry.end; i = entries_[i].end) work(entries_[i]);
  }

  std::vector<LayerEntry>& entries_;
  Vec2 size_;
  float unitPixels_;
  const CanvasTools& tools_;
};

}  // namespace engine
