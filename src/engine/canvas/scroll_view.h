// A window onto content that is larger than itself. The content is the first child; it is clipped to the
// element, dragged by a finger with some swing afterwards, moved by the mouse wheel's events, and never leaves
// the window's edges for long.
#pragma once

#include "engine/canvas/pointers.h"

namespace engine {

class ScrollView final : public PointerTarget {
 public:
  bool horizontal = false;
  bool vertical = true;

  // How far the content was moved out of its first position: (0, 0) shows its upper left corner. Anything out of
  // range is clamped, so a huge number means "to the end".
  Vec2 offset() const { return offset_; }
  void setOffset(Vec2 offset);
  Vec2 range() const;  // the largest offset
  void centerOn(const Object& child);

  // Also for buttons inside, which pass on what they don't use.
  bool pointerDown(const Pointer& pointer) override;
  void pointerUp(const Pointer& pointer) override;
  void beginDrag(const Pointer& pointer) override;
  void drag(const Pointer& pointer) override;
  void endDrag(const Pointer& pointer) override;

  void frame() override;
  static const Fields& fields();

 private:
  Vec2 offset_{0, 0};
  Vec2 speed_{0, 0};
  bool dragged_ = false;
};

}  // namespace engine
