// A list under the finger (see engine/canvas/scroll_view.h) that tells of its touches and moves to its slots. The
// slots of a vertical list are the children of its content, all of one height. Buttons and texts inside it pass on
// their drags by themselves.
#pragma once

#include "engine/canvas/arrange.h"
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

  void ToPointer(float x, float y) { setOffset({-x, y}); }  // where the content's upper left corner lies
  void ToTop() { ToPointer(0, 0); }
  void ToBottom() { ToPointer(0, 1e8f); }

  void SetVerticalSlotToCenter(int index);
  bool isAllowVerticalSlotMoveCenter(int index) const;  // whether it can lie in the middle
  bool isBottom(int index) const;                       // it is within half a view of the end

  bool pointerDown(const engine::Pointer& pointer) override;
  void pointerUp(const engine::Pointer& pointer) override;
  void beginDrag(const engine::Pointer& pointer) override;
  void drag(const engine::Pointer& pointer) override;
  void endDrag(const engine::Pointer& pointer) override;

 private:
  const engine::Object* content() const;  // none: the list is empty
  float slotsInView() const;
  int slotCount() const;

  bool isDrag_ = false;
};

}  // namespace game
