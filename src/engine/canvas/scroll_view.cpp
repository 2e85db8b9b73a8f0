#include "engine/canvas/scroll_view.h"

#include <cmath>

#include "engine/canvas/canvas_layer.h"
#include "engine/canvas/element.h"
#include "engine/scene/scene.h"

namespace engine {
namespace {

constexpr float stretch = 0.4f;     // beyond the end, the content follows the finger by this share
constexpr float slowing = 3;        // how fast the swing ends, shares of it a second
constexpr float returning = 14;     // how fast it comes back from beyond the end
constexpr float slowestSpeed = 20;  // units a second

float share(float rate, float time) { return 1 - std::exp(-rate * time); }

}  // namespace

void ScrollView::setOffset(Vec2 offset) {
  swings_ = false;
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

// --- in the layout

void ScrollView::settle(Vec2 overhang) {
  range_ = glm::max(overhang, Vec2(0));
  if (isAtRest()) offset_ = clamped(offset_);
}

bool ScrollView::center() {
  const Object* child = centered_.get();
  centered_ = {};
  const auto* place = child ? child->get<Element>() : nullptr;
  const auto* window = object().get<Element>();
  Vec2 middle;
  if (!place || !window->toLocal(place->toCanvas()(place->rect().center()), middle)) return false;
  const Vec2 away = middle - window->rect().center();
  swings_ = false;
  offset_ += Vec2(away.x, -away.y);
  return true;
}

// --- under the finger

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
  swings_ = true;
}

void ScrollView::hidden() {
  isDragged_ = swings_ = false;
  speed_ = {0, 0};
}

void ScrollView::frame() {
  const float time = scene().frameTime();
  if (time <= 0 || isAtRest()) return;
  if (isDragged_) {
    // Over some frames: the last movement before the finger lifts says little.
    speed_ += ((offset_ - lastOffset_) / time - speed_) * share(20, time);
    lastOffset_ = offset_;
    return;
  }
  const Vec2 beyond = offset_ - clamped(offset_);
  const bool isBeyond = beyond != Vec2(0);
  speed_ *= 1 - share(isBeyond ? returning : slowing, time);
  moveTo(offset_ + speed_ * time - beyond * share(returning, time));
  if (glm::length(speed_) < slowestSpeed && glm::length(beyond) < 0.5f) setOffset(clamped(offset_));
}

const Fields& ScrollView::fields() {
  static const Fields list = Fields::of<ScrollView>({
      {"horizontal", &ScrollView::horizontal, "its content moves to the sides"},
      {"vertical", &ScrollView::vertical, "its content moves up and down"},
  });
  return list;
}

}  // namespace engine
