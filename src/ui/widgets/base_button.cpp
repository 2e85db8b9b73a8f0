#include "ui/widgets/base_button.h"

#include <algorithm>
#include <utility>

#include "engine/canvas/canvas.h"
#include "engine/clips/clip_player.h"
#include "engine/input/input.h"
#include "engine/scene/ref_field.h"
#include "framework/timer.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_hot_spot.h"

namespace game {

// --- lifecycle

static void bindActions(const std::vector<ButtonEvent>& actions, engine::Event& to) {
  for (const ButtonEvent& action : actions) to.addForever([&action] { action.Invoke(); });
}

void BaseButton::created() {
  InitEvent();
  bindActions(buttonEnterEventlist, OnEnterEvent);
  bindActions(buttonExitEventlist, OnExitEvent);
  InitStateSlot();
}

void BaseButton::InitEvent() {
  bindActions(buttonDownEventEventlist, OnButtonDownEvent);
  bindActions(buttonUpEventlist, OnButtonUpEvent);
}

void BaseButton::appearAnew() { shownAt_ = Timer::Instance().realElapsedTime(); }

void BaseButton::shown() {
  appearAnew();
  if (OpenSample) oldAnimation.pose(object().get<engine::ClipPlayer>());
  if (EnableSlotChange && nowState() == ButtonStateType::Pressed) setNowState(ButtonStateType::Normal);
}

void BaseButton::hidden() {
  const double now = Timer::Instance().realElapsedTime();
  if (now - heardAt_ < longestDeafTime) UIManager::Instance().uncoveredAt = now;
}

void BaseButton::DisplayButton() {
  object().setActive(true);
  OnEnterEvent();
}

// With exit actions, the button stays visible until one of them hides it, by calling this again or through a clip.
void BaseButton::HideButton() {
  if (buttonExitEventlist.empty() || isLeaving_) return object().setActive(false);
  isLeaving_ = true;
  OnExitEvent();
  isLeaving_ = false;
}

void BaseButton::HideHotSpot() {
  for (const engine::Ref<BaseHotSpot>& spot : hotspots) {
    if (!spot || std::ranges::find(hideSpots_, spot) != hideSpots_.end()) continue;
    hideSpots_.push_back(spot);
    spot->object().setActive(false);
  }
}

void BaseButton::ShowHotSpot() {
  for (const engine::Ref<BaseHotSpot>& spot : std::exchange(hideSpots_, {}))
    if (spot) spot->object().setActive(true);
}

void BaseButton::PlayAnimation(std::string_view name) {
  if (auto* player = object().get<engine::ClipPlayer>()) player->play(name);
}

// --- press and release

bool BaseButton::refuses() const {
  return EnableSlotChange && disabledStateReturn && nowState() == ButtonStateType::Disabled;
}

void BaseButton::PointerDown() {
  if (EnableSlotChange && nowState() == ButtonStateType::Normal) setNowState(ButtonStateType::Pressed);
  if (!refuses()) OnButtonDownEvent();
}

bool BaseButton::release() {
  if (EnableSlotChange && nowState() == ButtonStateType::Pressed) setNowState(ButtonStateType::Normal);
  return !refuses();
}

void BaseButton::PointerUp(const engine::Pointer& pointer) {
  if (release() && (ignoreHotSpot || isOnHotSpot(pointer.position))) OnButtonUpEvent();
}

void BaseButton::PointerUp() {
  if (!release()) return;
  UIManager& ui = UIManager::Instance();
  const bool lifts = ui.input().mouseReleased() || !ui.input().touches().empty();
  const auto isOnIt = [this](engine::Vec2 pixel) { return isOnHotSpot(pixel); };
  if (ignoreHotSpot || (lifts && std::ranges::any_of(ui.GetPointerPosList(), isOnIt))) OnButtonUpEvent();
}

// Objects in front of the hot spot don't block it.
bool BaseButton::isOnHotSpot(engine::Vec2 pixel) const {
  std::vector<engine::CanvasHit> hits;
  UIManager::Instance().canvas().hits(pixel, hits);
  return std::ranges::any_of(hits, [this](const engine::CanvasHit& hit) {
    const engine::Ref spot = hit.object->get<BaseHotSpot>();
    return spot && std::ranges::find(hotspots, spot) != hotspots.end();
  });
}

// --- pointer events

bool BaseButton::isDeafTo(const engine::Pointer& pointer) const {
  const auto* layer = object().getInParents<UILayout>();
  const bool isControl = !layer || layer->index < static_cast<int>(LayoutEnum::Normal);
  if (isControl && Drag) return false;  // Whoever has closed a window may walk on at once.
  const double now = Timer::Instance().realElapsedTime();
  if (pointer.isRepeat && now - UIManager::Instance().uncoveredAt < deafTime) return true;
  if (isControl) return false;
  if (pointer.isRepeat && now - std::max(pressedAt_, shownAt_) < rest) return true;
  const auto* panel = object().getInParents<BaseUI>();
  const double appearedAt = panel ? std::max(shownAt_, panel->enteredAt) : shownAt_;
  return heardAt_ <= appearedAt && now - appearedAt < (pointer.isRepeat ? longestDeafTime : deafTime);
}

// An ignored press is taken all the same, or the button around this one would get it. It can still scroll a list.
bool BaseButton::pointerDown(const engine::Pointer& pointer) {
  pointerData_ = pointer;
  drags_ = 0;
  const bool isIgnored = isDeafTo(pointer);
  pressedAt_ = Timer::Instance().realElapsedTime();
  if (isIgnored) {
    ignoredFingers_.push_back(pointer.finger);
  } else {
    heardAt_ = pressedAt_;
    PointerDown();
  }
  return true;
}

// A pointer that has scrolled the list doesn't click the button, even if it is still over it. One that has only
// slipped does.
void BaseButton::pointerUp(const engine::Pointer& pointer) {
  pointerData_ = pointer;
  if (std::erase(ignoredFingers_, pointer.finger) > 0) return;
  if (list_.isActive() && drags_ > dragsOfATap)
    release();
  else
    PointerUp(pointer);
}

void BaseButton::beginDrag(const engine::Pointer& pointer) {
  OnBeginDragEvent(pointer);
  if (!Drag) list_.begin(object(), pointer);
}

void BaseButton::drag(const engine::Pointer& pointer) {
  pointerData_ = pointer;
  ++drags_;
  if (Drag) OnDragEvent(pointer);
  list_.drag(pointer);
}

void BaseButton::endDrag(const engine::Pointer& pointer) {
  OnEndDragEvent(pointer);
  list_.end(pointer);
}

void BaseButton::pointerLost() {
  ignoredFingers_.clear();
  list_.end();
}

// --- fields and operations

const engine::Fields& BaseButton::fields() {
  static const engine::Fields list = engine::Fields::of<BaseButton>({
      {"buttonDownEventEventlist", &BaseButton::buttonDownEventEventlist, "the actions that run on a press"},
      {"buttonUpEventlist", &BaseButton::buttonUpEventlist, "the actions that run on a release"},
      {"buttonEnterEventlist", &BaseButton::buttonEnterEventlist, "the actions that run when it is displayed"},
      {"buttonExitEventlist", &BaseButton::buttonExitEventlist, "the actions on leaving; one must hide it"},
      {"OnButtonDownEvent", &BaseButton::OnButtonDownEvent, "fired when it is pressed"},
      {"OnButtonUpEvent", &BaseButton::OnButtonUpEvent, "fired when it is released on a hot spot"},
      {"OnEnterEvent", &BaseButton::OnEnterEvent, "fired when it is displayed"},
      {"OnExitEvent", &BaseButton::OnExitEvent, "fired when its exit actions run"},
      {"Drag", &BaseButton::Drag, "it handles drags itself instead of passing them to its list"},
      {"EnableSlotChange", &BaseButton::EnableSlotChange, "it shows the Pressed state and can be disabled"},
      {"disabledStateReturn", &BaseButton::disabledStateReturn, "it ignores input while it is disabled"},
      {"ignoreHotSpot", &BaseButton::ignoreHotSpot, "a release counts anywhere"},
      {"rest", &BaseButton::rest, "the seconds that a finger must rest before it clicks the spot of its last tap"},
      {"hotspots", &BaseButton::hotspots, "its touch areas; hot spots can also add themselves"},
      {"OpenSample", &BaseButton::OpenSample, "when shown, it is posed by oldAnimation"},
      {"oldAnimation", &BaseButton::oldAnimation, "the clip that OpenSample poses it by"},
  });
  return list;
}

std::span<const engine::Operation> BaseButton::operations() {
  using engine::call;
  static constexpr engine::Operation list[] = {
      {"PointerDown", call<&BaseButton::pressByName>},     {"PointerUp", call<&BaseButton::releaseByName>},
      {"DisplayButton", call<&BaseButton::DisplayButton>}, {"HideButton", call<&BaseButton::HideButton>},
      {"HideHotSpot", call<&BaseButton::HideHotSpot>},     {"ShowHotSpot", call<&BaseButton::ShowHotSpot>},
      {"PlayAnimation", call<&BaseButton::PlayAnimation>},
  };
  return list;
}

}  // namespace game
