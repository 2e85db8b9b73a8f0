// A scrolling list (see engine/canvas/scroll_view.h) that reports its pointer events and can scroll to a slot. The
// slots of a vertical list are the children of its content and all have the same height. Buttons and texts inside
// the list forward their drags to it.
#pragma once

#include "engine/canvas/scroll_view.h"
#include "engine/core/callbacks.h"

namespace game {

class BaseScrollRect final : public engine::ScrollView {
 public:
  engine::Callbacks<const engine::Pointer&> OnBeginDragEvent;
  engine::Callbacks<const engine::Pointer&> OnDragEvent;
  engine::Callbacks<const engine::Pointer&> OnEndDragEvent;
  engine::Callbacks<const engine::Pointer&> OnPointDownEvent;
  engine::Callbacks<const engine::Pointer&> OnPointUpEvent;
  bool isDrag() const { return isDrag_; }

  void ToPointer(float x, float y) { setOffset({-x, y}); }  // positions the content's upper left corner
  void ToTop() { ToPointer(0, 0); }
  void ToBottom() { ToPointer(0, 1e8f); }

  void SetVerticalSlotToCenter(int index);
  bool isAllowVerticalSlotMoveCenter(int index) const;  // whether the slot can be centred
  bool isBottom(int index) const;                       // whether it is within half a view of the end

  bool pointerDown(const engine::Pointer& pointer) override;
  void pointerUp(const engine::Pointer& pointer) override;
  void beginDrag(const engine::Pointer& pointer) override;
  void drag(const engine::Pointer& pointer) override;
  void endDrag(const engine::Pointer& pointer) override;
  void hidden() override;

 private:
  const engine::Object* content() const;  // null if the list is empty
  float slotsInView() const;
  int slotCount() const;

  bool isDrag_ = false;
};

}  // namespace game
