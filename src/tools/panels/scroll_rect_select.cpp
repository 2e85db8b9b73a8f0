#include "tools/panels/scroll_rect_select.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/arrange.h"
#include "engine/canvas/canvas.h"
#include "engine/clips/clip_player.h"
#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "engine/scene/template.h"
#include "framework/timer.h"
#include "tools/host/workshop.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"

namespace game {

// --- the buttons

BaseButton* ScrollRectSelect::Get(int index) const {
  return index >= 0 && index < maxNum() ? buttonList_[static_cast<std::size_t>(index)].get() : nullptr;
}

// A drag that starts on a button moves the row.
void ScrollRectSelect::adopt(BaseButton& button) {
  button.Drag = true;
  button.OnBeginDragEvent.addForever([this](const engine::Pointer& pointer) { beginDrag(pointer); });
  button.OnDragEvent.addForever([this](const engine::Pointer& pointer) { drag(pointer); });
  button.OnEndDragEvent.addForever([this](const engine::Pointer& pointer) { endDrag(pointer); });
}

void ScrollRectSelect::selectOnRelease(BaseButton& button) {
  button.OnButtonUpEvent.addForever([this, &button] {
    Select(button.object().siblingIndex());
    UpdatePos();
  });
}

void ScrollRectSelect::Add(BaseButton& button) {
  buttonList_.emplace_back(&button);
  adopt(button);
  if (content) button.object().setParent(&content->object());
  if (AllowAddSlotEvent) AddSlotEvent(button);
}

void ScrollRectSelect::Insert(int index) {
  const auto source = Workshop::Instance().findTemplate(Slot);
  if (!source || !content) return;
  engine::Object& added = source->copy(scene(), &content->object());
  added.setSiblingIndex(index);
  auto* button = added.get<BaseButton>();
  if (!button) return;
  buttonList_.emplace(buttonList_.begin() + std::clamp(index, 0, maxNum()), button);
  adopt(*button);
  if (AllowAddSlotEvent) selectOnRelease(*button);
}

void ScrollRectSelect::Remove(int index) {
  BaseButton* button = Get(index);
  if (!button) return;
  buttonList_.erase(buttonList_.begin() + index);
  button->object().destroy();
}

void ScrollRectSelect::Clear() {
  buttonList_.clear();
  while (content && !content->object().children().empty()) content->object().children().back()->destroy();
}

// --- the selection

void ScrollRectSelect::Select(int index) { select_ = std::min(std::max(index, 0), maxNum() - 1); }

void ScrollRectSelect::Range(float steps) {
  constexpr float least = 0.1f;
  range_ = std::max(steps, least);
  if (steps >= least) UpdateSelectAnimation();
}

float ScrollRectSelect::HSpace() const {
  const auto* row = content ? content->object().get<engine::Arrange>() : nullptr;
  return row ? row->spacing.x : 0;
}

void ScrollRectSelect::HSpace(float space) {
  auto* row = content ? content->object().get<engine::Arrange>() : nullptr;
  if (!row) return;
  row->spacing.x = std::max(space, 0.0f);
  row->markChanged();
}

float ScrollRectSelect::slotWidth() const {
  const BaseButton* first = Get(0);
  const auto* element = first ? first->object().get<engine::Element>() : nullptr;
  return element ? element->size().x : 1;
}

void ScrollRectSelect::UpdatePressed() { NowPressedButton = Get(select_); }

void ScrollRectSelect::Press() {
  BaseButton* selected = Get(select_);
  if (!selected) return;
  if (RightInit) return PressedEvent(*selected);
  if (NowPressedButton) NowPressedButton->setNowState(ButtonStateType::Normal);
  selected->setNowState(ButtonStateType::Pressed);
}

// --- the row

void ScrollRectSelect::firstFrame() {
  if (!RightInit && content)
    for (const engine::Object* child : content->object().children()) {
      auto* button = child->get<BaseButton>();
      if (!button) continue;
      buttonList_.emplace_back(button);
      adopt(*button);
      if (AllowAddSlotEvent) selectOnRelease(*button);
    }
  Init();
}

void ScrollRectSelect::Init() {
  if (content && !content->object().get<engine::Arrange>())
    engine::logWarning("content上没有HorizontalLayoutGroup组件！");
  if (enterClip.empty()) engine::logWarning("进入动画不存在，请设置滚动选择UI的进入动画");
  UIManager::Instance().canvas().layout();  // for the width of the window
  UpdatePos();
  nowTime_ = 0.5f;
  offSetMax_ = 0.001f;  // holds the row at its place for that time
  UpdatePressed();
  if (AllowPressedEvent) Press();
}

void ScrollRectSelect::UpdatePos() {
  if (!viewRect) return;
  const float half = step() / 2;
  nowPosX_ = (viewRect->rect().width - slotWidth()) / 2 - step() * static_cast<float>(select_);
  offSetMax_ = nowPosX_ - rowX();
  nowTime_ = std::min(std::abs(offSetMax_), half) / half * LerpTime;
}

void ScrollRectSelect::frame() {
  if (offSetMax_ == 0) return;
  nowTime_ -= Timer::Instance().DeltaTime();
  UpdateSelectAnimation();
  const float left = LerpCurve.at(nowTime_ / std::max(LerpTime, 0.001f));
  moveRow(nowPosX_ - offSetMax_ * std::clamp(left, 0.0f, 1.0f));
  if (nowTime_ > 0) return;
  offSetMax_ = 0;
  moveRow(nowPosX_);
  if (AllowPressedEvent) Press();
  UpdatePressed();
}

void ScrollRectSelect::moveRow(float x) const {
  if (content) content->setPosition({x, content->position().y});
}

void ScrollRectSelect::CheckSelectAndIndex() {
  if (!viewRect) return;
  nowPosX_ = rowX();
  const float middle = ((viewRect->rect().width - slotWidth()) / 2 - rowX()) / step();
  Select(static_cast<int>(std::nearbyint(middle)));  // halves go to the even neighbour
}

void ScrollRectSelect::UpdateSelectAnimation() const {
  if (enterClip.empty() || !viewRect) return;
  const float width = slotWidth();
  for (int i = 0; i < maxNum(); ++i) {
    auto* clips = Get(i) ? Get(i)->object().get<engine::ClipPlayer>() : nullptr;
    const engine::Clip* enter = clips ? clips->clips.find(enterClip) : nullptr;
    if (!enter) continue;
    const auto at = static_cast<float>(i);
    const float away = HSpace() * at + (at + 0.5f) * width + rowX() - viewRect->rect().width / 2;
    clips->pose(enterClip, enter->length * std::clamp(1 - std::abs(away) / (range_ * step()), 0.0f, 1.0f));
  }
}

// --- dragging

void ScrollRectSelect::beginDrag(const engine::Pointer& pointer) {
  engine::Vec2 local;
  if (!viewRect || !UIManager::Instance().canvas().toLocal(*viewRect.get(), pointer.pressedAt, local)) return;
  pointerStartX_ = local.x;
  dragStartX_ = rowX();
}

void ScrollRectSelect::drag(const engine::Pointer& pointer) {
  engine::Vec2 local;
  if (!viewRect || !UIManager::Instance().canvas().toLocal(*viewRect.get(), pointer.position, local)) return;
  if (Horizontal)
    moveRow(dragStartX_ + dB * (local.x - pointerStartX_));
  else if (offSetMax_ != 0)
    return;  // The row would add its way to the selected button again in each frame.
  CheckSelectAndIndex();
  UpdateSelectAnimation();
}

// The release of a button that was dragged has selected that one.
void ScrollRectSelect::endDrag(const engine::Pointer&) {
  CheckSelectAndIndex();
  UpdatePos();
}

const engine::Fields& ScrollRectSelect::fields() {
  using T = ScrollRectSelect;
  static const engine::Fields list = engine::Fields::of<T>({
      {"content", &T::content, "the row of buttons, anchored at its left end"},
      {"viewRect", &T::viewRect, "the window in which it is seen"},
      {"LerpCurve", &T::LerpCurve, "how the row snaps into place"},
      {"LerpTime", &T::LerpTime, "the seconds for half a step or more", {.min = 0}},
      {"Horizontal", &T::Horizontal, "whether a drag moves the row"},
      {"dB", &T::dB, "how far the row moves for a drag of one unit"},
      {"AllowAddSlotEvent", &T::AllowAddSlotEvent, "tells when a button is added"},
      {"AllowPressedEvent", &T::AllowPressedEvent, "presses the selected button"},
      {"Slot", &T::Slot, "the template of a button"},
      {"enterClip", &T::enterClip, "a clip that poses the buttons by their distance from the middle"},
      {"RightInit", &T::RightInit, "the buttons are added by code"},
  });
  return list;
}

}  // namespace game
