#include "engine/canvas/scroll_view.h"

#include <cmath>

#include "engine/canvas/canvas_layer.h"
#include "engine/canvas/element.h"
#include "engine/data/fields.h"
#include "engine/scene/scene.h"

namespace engine {
namespace {

constexpr float stretch = 0.4f;     // beyond the end, the content follows this fraction of the drag
constexpr float slowing = 3;        // decay rate of the speed while coasting, per second
constexpr float returning = 14;     // rate of springing back from beyond the end, per second
constexpr float slowestSpeed = 20;  // units per second
constexpr float notch = 120;        // units per notch of the mouse wheel

float approach(float rate, float time) { return 1 - std::exp(-rate * time); }

}  // namespace

void ScrollView::setOffset(Vec2 offset) {
  isCoasting_ = false;
  speed_ = {0, 0};
  moveTo(offset);
}

void ScrollView::moveTo(Vec2 offset) {
  if (offset == offset_) return;
  offset_ = offset;
  if (auto* element = object().get<Element>()) element->markChanged();
}

void ScrollView::centerOn(const Object& child) {
  centered_ = &child;
  if (auto* element = object().get<Element>()) element->markChanged();
}

// --- layout

void ScrollView::settle(Vec2 overhang) {
  range_ = glm::max(overhang, Vec2(0));
  if (isAtRest()) offset_ = clamped(offset_);
}

bool ScrollView::center() {
  const Object* child = centered_.get();
  centered_ = {};
  const auto* element = child ? child->get<Element>() : nullptr;
  const auto* window = object().get<Element>();
  Vec2 middle;
  if (!element || !window->toLocal(element->toCanvas()(element->rect().center()), middle)) return false;
  const Vec2 away = middle - window->rect().center();
  isCoasting_ = false;
  offset_ += Vec2(away.x, -away.y);
  return true;
}

// --- dragging

bool ScrollView::toLocal(Vec2 pixel, Vec2& local) const {
  const auto* layer = object().getInParents<CanvasLayer>();
  const auto* element = object().get<Element>();
  return layer && element && element->toLocal(layer->toCanvas(pixel), local);
}

bool ScrollView::pointerDown(const Pointer&) {
  speed_ = {0, 0};
  return true;
}

void ScrollView::beginDrag(const Pointer& pointer) {
  isDragged_ = toLocal(pointer.position, grabbed_);
  grabbedOffset_ = lastOffset_ = offset_;
  speed_ = {0, 0};
}

void ScrollView::drag(const Pointer& pointer) {
  Vec2 local;
  if (!isDragged_ || !toLocal(pointer.position, local)) return;
  Vec2 wanted = grabbedOffset_ + Vec2(grabbed_.x - local.x, local.y - grabbed_.y);
  const Vec2 end = clamped(wanted);
  wanted = end + (wanted - end) * stretch;
  for (const int axis : {0, 1})
    if (range_[axis] <= 0 || !(axis == 0 ? horizontal : vertical)) wanted[axis] = offset_[axis];
  moveTo(wanted);
}

void ScrollView::endDrag(const Pointer&) {
  isDragged_ = false;
  isCoasting_ = true;
}

// Most mice have only a vertical wheel, so it also scrolls a list that only runs sideways.
bool ScrollView::wheel(Vec2 notches) {
  const Vec2 way =
      vertical ? Vec2(horizontal ? notches.x : 0, -notches.y) : Vec2(horizontal ? notches.x - notches.y : 0, 0);
  if (way * range_ == Vec2(0)) return false;
  if (!isDragged_) setOffset(clamped(offset_ + way * notch));
  return true;
}

void ScrollView::hidden() {
  isDragged_ = isCoasting_ = false;
  speed_ = {0, 0};
}

void ScrollView::frame() {
  const float time = scene().frameTime();
  if (time <= 0 || isAtRest()) return;
  if (isDragged_) {
    // Smooth the speed over several frames, because the last move before the release is unreliable.
    speed_ += ((offset_ - lastOffset_) / time - speed_) * approach(20, time);
    lastOffset_ = offset_;
    return;
  }
  const Vec2 beyond = offset_ - clamped(offset_);
  const bool isBeyond = beyond != Vec2(0);
  speed_ *= 1 - approach(isBeyond ? returning : slowing, time);
  moveTo(offset_ + speed_ * time - beyond * approach(returning, time));
  if (glm::length(speed_) < slowestSpeed && glm::length(beyond) < 0.5f) setOffset(clamped(offset_));
}

const Fields& ScrollView::fields() {
  static const Fields list = Fields::of<ScrollView>({
      {"horizontal", &ScrollView::horizontal, "the content scrolls horizontally"},
      {"vertical", &ScrollView::vertical, "the content scrolls vertically"},
  });
  return list;
}

}  // namespace engine
