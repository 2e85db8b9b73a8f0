// Works out where the elements of one layer lie. Sizes depend on each other both ways: a column is as high as its
// texts, and a text is as high as the column is wide. So widths are settled before heights, each first from the
// children up (what wants to fit its content) and then from the parents down. One run settles everything, however
// deep rows, columns and fitting texts are nested. For CanvasLayer only.
#pragma once

#include <vector>

#include "engine/canvas/arrange.h"
#include "engine/canvas/element.h"
#include "engine/canvas/graphic.h"
#include "engine/canvas/scroll_view.h"

namespace engine {

// An element with what stands beside it on its object. A layer lists them in drawing order: parents first.
struct LayerEntry {
  Element* element = nullptr;
  Graphic* graphic = nullptr;
  const Arrange* arrange = nullptr;
  const FitContent* fit = nullptr;
  ScrollView* scroll = nullptr;
  int parent = -1;  // none: the layer itself
  int end = 0;      // the first entry that is not below this one

  Vec2 wanted{0, 0};  // what it would take in a row or list
  Vec2 size{0, 0};
  Vec2 corner{0, 0};    // in a row or list: its lower left corner there, from the parent's
  bool moves = false;   // it lay elsewhere in the last layout
  bool scales = false;  // it had another scale there
  bool isClipped = false;
  Rect clip;  // in whole pixels
};

class LayerLayout {
 public:
  LayerLayout(std::vector<LayerEntry>& entries, Vec2 size, float unitPixels, const CanvasTools& tools)
      : entries_(entries), size_(size), unitPixels_(unitPixels), tools_(tools) {}

  void run();

 private:
  // Each for x (0) or y (1).
  void measure(int axis);
  void share(int axis);
  float wantedSize(const LayerEntry& entry, int axis) const;
  float contentSize(const LayerEntry& entry, int axis) const;
  float sharedSize(const LayerEntry& entry, int axis) const;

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
