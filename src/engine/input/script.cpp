/*
 * Records events with frame numbers and posts them to an Input frame by frame. Writing moves a
 * cursor forward and playing moves another, so a script can be extended while it runs. Played
 * steps are kept, because a release looks up earlier positions.
 */
#include "engine/input/script.h"

#include <algorithm>

namespace engine {

using Kind = InputEvent::Kind;

InputScript& InputScript::press(Vec2 pixel, int finger) {
  return add({.kind = Kind::PointerDown, .finger = finger, .position = pixel});
}

InputScript& InputScript::move(Vec2 pixel, int finger) {
  return add({.kind = Kind::PointerMove, .finger = finger, .position = pixel});
}

InputScript& InputScript::release(int finger) {
  InputEvent event{.kind = Kind::PointerUp, .finger = finger};
  // Steps are in order, so the last match wins. A finger without an earlier press or move is
  // released at {0, 0}.
  for (const Step& step : steps_) {
    const Kind kind = step.event.kind;
    const bool touches = kind == Kind::PointerDown || kind == Kind::PointerMove;
    if (touches && step.event.finger == finger) event.position = step.event.position;
  }
  return add(event);
}

InputScript& InputScript::keyDown(Key key) { return add({.kind = Kind::KeyDown, .key = key}); }
InputScript& InputScript::keyUp(Key key) { return add({.kind = Kind::KeyUp, .key = key}); }

InputScript& InputScript::type(std::string_view text) {
  for (const char character : text) add({.kind = Kind::Text, .character = character});
  return *this;
}

InputScript& InputScript::stick(Stick stick, Vec2 position) {
  return add({.kind = Kind::Stick, .position = position, .stick = stick});
}

InputScript& InputScript::add(const InputEvent& event) {
  // Never writing behind the played frames keeps the steps sorted, as play() needs.
  written_ = std::max(written_, played_);
  length_ = std::max(length_, written_ + 1);
  steps_.push_back({written_, event});
  return *this;
}

InputScript& InputScript::wait(int frames) {
  written_ = std::max(written_, played_) + frames;
  // A wait at the end also counts: press, wait(10) and release last 11 frames, and without the
  // release 10.
  length_ = std::max(length_, written_);
  return *this;
}

void InputScript::play(Input& input) {
  for (; next_ < steps_.size() && steps_[next_].frame <= played_; ++next_) input.post(steps_[next_].event);
  ++played_;
}

}  // namespace engine
