#include "engine/canvas/pointers.h"

#include <algorithm>

namespace engine {
namespace {

bool hears(const Ref<PointerTarget>& target) { return target && target->isShown(); }

}  // namespace

void Pointers::dispatch(const Input& input) {
  forgetLost();
  for (const InputEvent& event : input.events()) {
    if (event.kind == InputEvent::Kind::PointerDown) press(event);
    if (event.kind == InputEvent::Kind::PointerMove) move(event);
    if (event.kind == InputEvent::Kind::PointerUp) release(event);
  }
}

Pointers::Presses::iterator Pointers::find(int finger) {
  return std::ranges::find(presses_, finger, [](const Press& press) { return press.pointer.finger; });
}

void Pointers::forgetLost() {
  std::erase_if(presses_, [](const Press& press) {
    if (press.target && !press.target->isShown()) press.target->pointerLost();
    return !hears(press.target);
  });
}

void Pointers::press(const InputEvent& event) {
  if (find(event.finger) != presses_.end()) release(event);  // its end went missing
  canvas_.hits(event.position, hits_);
  if (hits_.empty()) return;

  // Listed before the first one is asked: any of them may end itself, or others.
  asked_.clear();
  for (Object* at = hits_.front().object; at; at = at->parent())
    if (auto* target = at->get<PointerTarget>()) asked_.push_back(target);
  const Pointer pointer{.finger = event.finger, .position = event.position, .pressedAt = event.position};
  const float dragPixels = dragDistance * hits_.front().layer->unitPixels();
  for (const Ref<PointerTarget>& target : asked_) {
    if (!hears(target) || !target->pointerDown(pointer)) continue;
    presses_.push_back({pointer, target, dragPixels});
    return;
  }
}

void Pointers::move(const InputEvent& event) {
  const auto press = find(event.finger);
  if (press == presses_.end() || !hears(press->target)) return;
  Pointer& pointer = press->pointer;
  pointer.moved += event.position - pointer.position;
  pointer.position = event.position;
  if (!press->isDragging && glm::length(pointer.moved) < press->dragPixels) return;
  if (!press->isDragging) {
    press->isDragging = true;
    press->target->beginDrag(pointer);
  }
  if (hears(press->target)) press->target->drag(pointer);
  pointer.moved = {0, 0};
}

void Pointers::release(const InputEvent& event) {
  const auto found = find(event.finger);
  if (found == presses_.end()) return;
  Press press = *found;
  presses_.erase(found);
  press.pointer.moved += event.position - press.pointer.position;
  press.pointer.position = event.position;

  const bool isHeard = hears(press.target);
  if (isHeard) press.target->pointerUp(press.pointer);
  if (isHeard && !press.isDragging) return;
  // The release itself may have hidden or ended the target.
  if (hears(press.target)) return press.target->endDrag(press.pointer);
  if (press.target) press.target->pointerLost();
}

}  // namespace engine
