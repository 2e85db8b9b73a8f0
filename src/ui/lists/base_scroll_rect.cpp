#include "ui/lists/base_scroll_rect.h"

#include "engine/canvas/arrange.h"
#include "engine/canvas/canvas.h"
#include "engine/scene/object.h"
#include "ui/ui_manager.h"

namespace game {

// --- pointer events

bool BaseScrollRect::pointerDown(const engine::Pointer& pointer) {
  OnPointDownEvent(pointer);
  return ScrollView::pointerDown(pointer);
}

void BaseScrollRect::pointerUp(const engine::Pointer& pointer) {
  isDrag_ = false;
  OnPointUpEvent(pointer);
}

void BaseScrollRect::beginDrag(const engine::Pointer& pointer) {
  isDrag_ = true;
  OnBeginDragEvent(pointer);
  ScrollView::beginDrag(pointer);
}

void BaseScrollRect::drag(const engine::Pointer& pointer) {
  isDrag_ = true;
  OnDragEvent(pointer);
  ScrollView::drag(pointer);
}

void BaseScrollRect::endDrag(const engine::Pointer& pointer) {
  isDrag_ = false;
  OnEndDragEvent(pointer);
  ScrollView::endDrag(pointer);
}

// A list that is hidden during a drag never hears of its end.
void BaseScrollRect::hidden() {
  isDrag_ = false;
  ScrollView::hidden();
}

// --- slots

const engine::Object* BaseScrollRect::content() const {
  return object().children().empty() ? nullptr : object().children().front();
}

int BaseScrollRect::slotCount() const { return content() ? static_cast<int>(content()->children().size()) : 0; }

void BaseScrollRect::SetVerticalSlotToCenter(int index) {
  if (index >= 0 && index < slotCount()) centerOn(*content()->children()[static_cast<std::size_t>(index)]);
}

// Lays out the canvas first, because slots may just have been added.
float BaseScrollRect::slotsInView() const {
  UIManager::Instance().canvas().layout();
  const auto* view = object().get<engine::Element>();
  const auto* slot = slotCount() > 0 ? content()->children().front()->get<engine::Element>() : nullptr;
  if (!view || !slot) return 0;
  const auto* column = content()->get<engine::Arrange>();
  const float step = slot->rect().height + (column ? column->spacing.y : 0);
  return step > 0 ? view->rect().height / step : 0;
}

bool BaseScrollRect::isAllowVerticalSlotMoveCenter(int index) const {
  const float inView = slotsInView();
  const auto count = static_cast<float>(slotCount());
  return inView <= count && static_cast<float>(index) + inView / 2 <= count && index >= static_cast<int>(inView);
}

bool BaseScrollRect::isBottom(int index) const {
  return static_cast<float>(index) > static_cast<float>(slotCount() - 1) - slotsInView() / 2;
}

}  // namespace game
