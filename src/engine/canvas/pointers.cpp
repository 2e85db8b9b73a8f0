/*
 * Turns the frame's input events into calls on the components that captured a finger. press()
 * picks a target and stores it in presses_, move() and release() look it up there by finger, and
 * the wheel goes straight to whatever is under the mouse. A handler may hide or destroy any
 * object, so pressed targets are held as a Ref and tested again before each further call.
 */
#include "engine/canvas/pointers.h"

#include <algorithm>
#include <utility>

#include "engine/canvas/canvas.h"
#include "engine/input/input.h"
#include "engine/scene/object.h"

namespace engine {
namespace {

bool isLive(const Ref<PointerTarget>& target) { return target && target->isShown(); }

}  // namespace

void Pointers::dispatch(const Input& input) {
  // Runs even in a frame without events, so a target hidden under a resting finger still learns of
  // it. A destroyed target is dropped without a call.
  forgetLost();
  for (const InputEvent& event : input.events()) {
    if (event.kind == InputEvent::Kind::PointerDown) press(event);
    if (event.kind == InputEvent::Kind::PointerMove) move(event);
    if (event.kind == InputEvent::Kind::PointerUp) release(event);
    // A wheel event carries its notches in `position`, so the place comes from the mouse.
    if (event.kind == InputEvent::Kind::Wheel) turnWheel(input.mousePosition(), event.position);
  }
}

Pointers::Presses::iterator Pointers::find(int finger) {
  return std::ranges::find(presses_, finger, [](const Press& press) { return press.pointer.finger; });
}

void Pointers::forgetLost() {
  std::erase_if(presses_, [](const Press& press) {
    if (press.target && !press.target->isShown()) press.target->pointerLost();
    return !isLive(press.target);
  });
}

void Pointers::press(const InputEvent& event) {
  if (find(event.finger) != presses_.end()) release(event);  // the previous release was lost
  // Stored before the hit test, so a press that hits nothing still counts as the one before the
  // next.
  const std::optional<Vec2> before = std::exchange(lastPress_, event.position);
  canvas_.hits(event.position, hits_);
  if (hits_.empty()) return;

  // Collect the targets before calling any, because a handler may destroy its own object or others.
  candidates_.clear();
  for (Object* at = hits_.front().object; at; at = at->parent())
    if (auto* target = at->get<PointerTarget>()) candidates_.push_back(target);
  // Converts the distances from canvas units to pixels: at 2 pixels per unit, a drag starts after
  // 20 pixels.
  const float unit = hits_.front().layer->unitPixels();
  const Pointer pointer{.finger = event.finger,
                        .position = event.position,
                        .pressedAt = event.position,
                        .isRepeat = before && glm::distance(*before, event.position) < repeatDistance * unit};
  for (const Ref<PointerTarget>& target : candidates_) {
    if (!isLive(target) || !target->pointerDown(pointer)) continue;
    presses_.push_back({pointer, target, dragDistance * unit});
    return;
  }
}

void Pointers::move(const InputEvent& event) {
  const auto press = find(event.finger);
  if (press == presses_.end() || !isLive(press->target)) return;
  Pointer& pointer = press->pointer;
  // Movement adds up until the drag starts, and the first drag() gets all of it. With a threshold
  // of 20 pixels, two moves of 12 to the right give nothing, then a drag of 24.
  pointer.moved += event.position - pointer.position;
  pointer.position = event.position;
  if (!press->isDragging && glm::length(pointer.moved) < press->dragPixels) return;
  if (!press->isDragging) {
    press->isDragging = true;
    press->target->beginDrag(pointer);
  }
  if (isLive(press->target)) press->target->drag(pointer);
  pointer.moved = {0, 0};
}

void Pointers::release(const InputEvent& event) {
  const auto found = find(event.finger);
  if (found == presses_.end()) return;
  // Copied and erased before the handlers run, so the press is over whatever they do.
  Press press = *found;
  presses_.erase(found);
  press.pointer.moved += event.position - press.pointer.position;
  press.pointer.position = event.position;

  const bool wasLive = isLive(press.target);
  if (wasLive) press.target->pointerUp(press.pointer);
  // A tap ends here with pointerUp() alone. A target that was hidden before the release gets only
  // pointerLost(), and one that pointerUp() hides during a drag gets it in place of endDrag().
  if (wasLive && !press.isDragging) return;
  // pointerUp() may have hidden or destroyed the target.
  if (isLive(press.target)) return press.target->endDrag(press.pointer);
  if (press.target) press.target->pointerLost();
}

void Pointers::turnWheel(Vec2 pixel, Vec2 notches) {
  canvas_.hits(pixel, hits_);
  for (Object* at = hits_.empty() ? nullptr : hits_.front().object; at; at = at->parent())
    if (auto* target = at->get<PointerTarget>(); target && target->wheel(notches)) return;
}

}  // namespace engine
