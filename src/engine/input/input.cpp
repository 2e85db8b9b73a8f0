/*
 * Turns queued events into the state of one frame. Each frame takes the whole queue, resets what
 * lasts a single frame and applies events in order until one has to wait; that one and all after
 * it go back to the queue. Held keys, held touches, stick positions and the primary pointer carry
 * over between frames. Because the resets come first, the first event of a frame never has to
 * wait, so the queue always moves on.
 */
#include "engine/input/input.h"

#include <algorithm>
#include <iterator>

namespace engine {
namespace {

// clang-format off
constexpr std::string_view keyNames[] = {
    "None", "A", "B", "C", "D", "E", "F", "G", "H", "I", "J", "K", "L", "M", "N", "O", "P", "Q", "R", "S", "T", "U",
    "V", "W", "X", "Y", "Z",
    "Digit0", "Digit1", "Digit2", "Digit3", "Digit4", "Digit5", "Digit6", "Digit7", "Digit8", "Digit9",
    "Space", "Enter", "Escape", "Delete", "LeftShift", "Left", "Right", "Up", "Down",
    "Backspace"};
// clang-format on
static_assert(std::size(keyNames) == static_cast<std::size_t>(Key::Count));

// The dead zone is radial. One per axis would pull the stick towards the axes.
Vec2 withoutDeadZone(Vec2 stick) {
  const float length = glm::length(stick);
  // The result is exactly zero here, which endsSwing() relies on when it compares with ==.
  if (length <= Input::deadZone) return {0, 0};
  // Rescales the rest to 0..1, so there is no jump at the edge: a length of 0.625 gives 0.375 /
  // 0.75 = 0.5.
  const float reach = std::min(1.0f, (length - Input::deadZone) / (1 - Input::deadZone));
  return stick * (reach / length);
}

char characterOf(Key key) {
  return key == Key::Backspace ? Input::backspace
         : key == Key::Enter   ? Input::enter
         : key == Key::Escape  ? Input::escape
                               : '\0';
}

// Whether a stick is where a swing outwards, or one back to the centre, ends.
bool endsSwing(Vec2 position, bool outwards) {
  // The length is the rescaled one, so a reach of 0.5 means 0.625 on the raw stick.
  return outwards ? glm::length(position) > Input::flickReach : position == Vec2(0, 0);
}

}  // namespace

std::string_view nameOf(Key key) { return keyNames[static_cast<int>(key)]; }

// Works because the names stand in the order of the enum, which makes an index a key.
Key keyNamed(std::string_view name) {
  const auto found = std::ranges::find(keyNames, name);
  return found == std::end(keyNames) ? Key::None : static_cast<Key>(found - std::begin(keyNames));
}

void Input::beginFrame() {
  events_.swap(waiting_);
  waiting_.clear();

  for (KeyState& key : keys_) key.pressed = false;
  // A touch that ended stayed for one frame with `held` false, and goes now.
  std::erase_if(touches_, [](const Touch& touch) { return !touch.held; });
  mouseReleased_ = false;
  for (StickState& state : sticks_) state.hasSwung = false;
  buttonsPressed_.clear();
  // Must precede the events, so that mouseAxes() measures the movement of this frame alone.
  lastMouse_ = mouse_;
  wheel_ = {0, 0};
  typed_.clear();

  const auto mustWait = [this](const InputEvent& event) {
    // Second presses wait without limit. Swings stop waiting once five frames in a row have left
    // events behind.
    return isSecondPress(event) || (framesBehind_ < mostFramesBehind && undoesSwing(event));
  };
  auto event = events_.begin();
  for (; event != events_.end() && !mustWait(*event); ++event) apply(*event);
  // Copies the rest before erase() invalidates the iterator. Events posted later line up behind
  // it.
  waiting_.assign(event, events_.end());
  events_.erase(event, events_.end());
  framesBehind_ = waiting_.empty() ? 0 : framesBehind_ + 1;
}

bool Input::isSecondPress(const InputEvent& event) const {
  // Down, up, down in one frame makes the last event wait. Auto-repeat doesn't, since the key is
  // still held.
  if (event.kind == InputEvent::Kind::KeyDown) return pressed(event.key) && !held(event.key);
  // No held state is kept for buttons, so any further press in the frame waits.
  return event.kind == InputEvent::Kind::ButtonDown && buttonPressed(event.button);
}

bool Input::undoesSwing(const InputEvent& event) const {
  if (event.kind != InputEvent::Kind::Stick) return false;
  const StickState& state = sticks_[static_cast<int>(event.stick)];
  // After a swing outwards, a position still beyond the reach applies at once, while one that
  // falls short of it waits. After a swing back, anything but the centre waits.
  return state.hasSwung && !endsSwing(withoutDeadZone(event.position), state.isOut);
}

void Input::apply(const InputEvent& event) {
  using Kind = InputEvent::Kind;
  // Events without a key refer to the entry of Key::None, which they leave unchanged.
  KeyState& key = keys_[static_cast<int>(event.key)];
  switch (event.kind) {
    case Kind::KeyDown:
      if (isTyping()) {
        if (const char character = characterOf(event.key)) typed_ += character;
        break;
      }
      key.pressed |= !key.held;  // ignores auto-repeat
      key.held = true;
      break;
    case Kind::KeyUp:
      // This also runs while typing, so a key released then doesn't stay held.
      key.held = false;
      break;
    case Kind::PointerDown:
    case Kind::PointerMove:
    case Kind::PointerUp:
      if (event.finger != InputEvent::mouse) applyToTouches(event);
      applyToMouse(event);
      break;
    case Kind::Stick:
      applyToStick(event);
      break;
    case Kind::ButtonDown:
      buttonsPressed_.push_back(event.button);
      break;
    case Kind::ButtonUp:
      break;
    case Kind::Wheel:
      wheel_ += event.position;
      break;
    case Kind::RightDown:
      isRightMouseHeld_ = true;
      break;
    case Kind::RightUp:
      isRightMouseHeld_ = false;
      break;
    case Kind::Text:
      typed_ += event.character;
      break;
  }
}

void Input::applyToStick(const InputEvent& event) {
  StickState& state = sticks_[static_cast<int>(event.stick)];
  state.position = withoutDeadZone(event.position);
  // Only the opposite swing counts. Positions between the centre and the reach move the stick but
  // leave `isOut` alone, so wavering around the reach makes no further swings.
  if (!endsSwing(state.position, !state.isOut)) return;
  state.isOut = !state.isOut;
  state.hasSwung = true;
}

void Input::applyToTouches(const InputEvent& event) {
  const auto touch =
      std::ranges::find_if(touches_, [&](const Touch& one) { return one.held && one.finger == event.finger; });
  if (touch != touches_.end()) {
    touch->position = event.position;
    touch->held = event.kind != InputEvent::Kind::PointerUp;
  } else if (event.kind == InputEvent::Kind::PointerDown) {
    touches_.push_back({event.finger, event.position});
  }
}

void Input::applyToMouse(const InputEvent& event) {
  const bool isMouse = event.finger == InputEvent::mouse;
  // A mouse press takes over from a finger, but a finger becomes primary only if there is no
  // primary pointer.
  if (event.kind == InputEvent::Kind::PointerDown && (isMouse || !primary_)) primary_ = event.finger;

  const bool isPrimary = primary_ == event.finger;
  if (isMouse || isPrimary) mouse_ = event.position;
  if (isPrimary && event.kind == InputEvent::Kind::PointerUp) {
    // Other fingers that are still down don't move up; the next press decides.
    primary_.reset();
    mouseReleased_ = true;
  }
}

// Texts are counted, so typing lasts until each call is matched by endTyping(). Clearing the keys
// keeps one that was down from staying held meanwhile.
void Input::beginTyping() {
  ++openTexts_;
  std::ranges::fill(keys_, KeyState{});
}

float Input::horizontal() const {
  // The inner "or" keeps D and Right together at 1 instead of 2.
  return static_cast<float>((wasDown(Key::D) || wasDown(Key::Right)) - (wasDown(Key::A) || wasDown(Key::Left)));
}

float Input::vertical() const {
  return static_cast<float>((wasDown(Key::W) || wasDown(Key::Up)) - (wasDown(Key::S) || wasDown(Key::Down)));
}

bool Input::buttonPressed(int button) const {
  return std::ranges::find(buttonsPressed_, button) != buttonsPressed_.end();
}

}  // namespace engine
