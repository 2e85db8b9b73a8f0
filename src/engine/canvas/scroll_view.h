// A scrollable window onto larger content. The content is the first child; its anchors are ignored along the axes
// that scroll. It is clipped to the window, follows the pointer, coasts after the release, and springs back from
// beyond its ends. Buttons inside pass on the drags that they don't use. The mouse wheel scrolls it too.
#pragma once

#include "engine/canvas/pointer_target.h"
#include "engine/scene/ref.h"

namespace engine {

class ScrollView : public PointerTarget {
 public:
  bool horizontal = false;
  bool vertical = true;

  // The scroll position, positive to the right and down: (0, 0) shows the upper left corner. The next layout
  // clamps it, so a huge value scrolls to the end, including content that was just added.
  Vec2 offset() const { return offset_; }
  void setOffset(Vec2 offset);
  Vec2 range() const { return range_; }  // the largest offset, as of the last layout
  void centerOn(const Object& child);    // applied by the next layout, as far as the range allows
  bool isAtRest() const { return !isDragged_ && !isCoasting_; }

  bool pointerDown(const Pointer& pointer) override;
  void beginDrag(const Pointer& pointer) override;
  void drag(const Pointer& pointer) override;
  void endDrag(const Pointer& pointer) override;
  bool wheel(Vec2 notches) override;

  void frame() override;
  void hidden() override;
  static const Fields& fields();

 private:
  friend class LayerLayout;
  void settle(Vec2 overhang);  // `overhang` is the content's size minus the window's
  bool center();               // applies centerOn(); returns false if none is pending

  bool toLocal(Vec2 pixel, Vec2& local) const;
  void moveTo(Vec2 offset);
  Vec2 clamped(Vec2 offset) const { return glm::clamp(offset, Vec2(0), range_); }

  Vec2 offset_{0, 0};
  Vec2 range_{0, 0};
  ObjectRef centered_;
  bool isDragged_ = false;
  bool isCoasting_ = false;
  Vec2 grabbed_{0, 0};  // the pointer's position when the drag began
  Vec2 grabbedOffset_{0, 0};
  Vec2 lastOffset_{0, 0};
  Vec2 speed_{0, 0};  // units per second
};

}  // namespace engine
