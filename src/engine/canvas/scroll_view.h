// A window onto content that is larger than itself. The content is the first child, whatever its own anchors say
// about the directions that scroll; it is cut at the window's edges, follows the finger, swings on a little, and
// never stays beyond its end. Buttons inside pass on the drags that they don't use.
#pragma once

#include "engine/canvas/pointer_target.h"
#include "engine/data/fields.h"
#include "engine/scene/object.h"

namespace engine {

class ScrollView : public PointerTarget {
 public:
  bool horizontal = false;
  bool vertical = true;

  // How far the window was moved over the content, to the right and down: (0, 0) shows the upper left corner. What
  // is out of range is clamped by the next layout, so a huge number means "to the end", of what was just added
  // too.
  Vec2 offset() const { return offset_; }
  void setOffset(Vec2 offset);
  Vec2 range() const { return range_; }  // the largest offset, by the last layout
  void centerOn(const Object& child);    // as near as the range allows, with the next layout
  bool isAtRest() const { return !isDragged_ && !swings_; }

  bool pointerDown(const Pointer& pointer) override;
  void beginDrag(const Pointer& pointer) override;
  void drag(const Pointer& pointer) override;
  void endDrag(const Pointer& pointer) override;

  void frame() override;
  void hidden() override;
  static const Fields& fields();

 private:
  friend class LayerLayout;
  void settle(Vec2 overhang);  // how much larger the content is
  bool center();               // false: nobody wanted it

  bool toLocal(Vec2 pixel, Vec2& local) const;
  void moveTo(Vec2 offset);
  Vec2 clamped(Vec2 offset) const { return glm::clamp(offset, Vec2(0), range_); }

  Vec2 offset_{0, 0};
  Vec2 range_{0, 0};
  ObjectRef centered_;
  bool isDragged_ = false;
  bool swings_ = false;
  Vec2 grabbed_{0, 0};  // the finger's place when the drag began
  Vec2 grabbedOffset_{0, 0};
  Vec2 lastOffset_{0, 0};
  Vec2 speed_{0, 0};  // units a second
};

}  // namespace engine
