#include "engine/draw/window_input.h"

#include <algorithm>
#include <string_view>
#include <utility>

namespace engine {
namespace {

using Kind = InputEvent::Kind;

constexpr SDL_FingerID noFinger = -1;

Key keyAt(SDL_Scancode scancode) {
  const auto inRow = [&](Key first, SDL_Scancode firstScancode) {
    return static_cast<Key>(static_cast<int>(first) + scancode - firstScancode);
  };
  if (scancode >= SDL_SCANCODE_A && scancode <= SDL_SCANCODE_Z) return inRow(Key::A, SDL_SCANCODE_A);
  if (scancode >= SDL_SCANCODE_1 && scancode <= SDL_SCANCODE_9) return inRow(Key::Digit1, SDL_SCANCODE_1);
  switch (scancode) {
    case SDL_SCANCODE_0:
      return Key::Digit0;
    case SDL_SCANCODE_SPACE:
      return Key::Space;
    case SDL_SCANCODE_RETURN:
    case SDL_SCANCODE_KP_ENTER:
      return Key::Enter;
    case SDL_SCANCODE_ESCAPE:
      return Key::Escape;
    case SDL_SCANCODE_BACKSPACE:
      return Key::Backspace;
    case SDL_SCANCODE_DELETE:
      return Key::Delete;
    case SDL_SCANCODE_LSHIFT:
      return Key::LeftShift;
    case SDL_SCANCODE_LEFT:
      return Key::Left;
    case SDL_SCANCODE_RIGHT:
      return Key::Right;
    case SDL_SCANCODE_UP:
      return Key::Up;
    case SDL_SCANCODE_DOWN:
      return Key::Down;
    default:
      return Key::None;
  }
}

int buttonNumber(Uint8 button) {
  switch (button) {
    case SDL_CONTROLLER_BUTTON_A:
      return 0;
    case SDL_CONTROLLER_BUTTON_B:
      return 1;
    case SDL_CONTROLLER_BUTTON_LEFTSHOULDER:
      return 4;
    case SDL_CONTROLLER_BUTTON_RIGHTSHOULDER:
      return 5;
    default:
      return -1;
  }
}

}  // namespace

void WindowInput::translate(const SDL_Event& event, Input& input) {
  switch (event.type) {
    case SDL_MOUSEMOTION:
      return mouse(Kind::PointerMove, event.motion.x, event.motion.y, input);
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
      if (event.button.button == SDL_BUTTON_LEFT)
        mouse(event.button.state ? Kind::PointerDown : Kind::PointerUp, event.button.x, event.button.y, input);
      if (event.button.button == SDL_BUTTON_RIGHT)
        input.post({.kind = event.button.state ? Kind::RightDown : Kind::RightUp});
      return;
    case SDL_TEXTINPUT:
      for (const char character : std::string_view(event.text.text))
        if (character >= ' ' && character <= '~') input.post({.kind = Kind::Text, .character = character});
      return;
    case SDL_MOUSEWHEEL:
      return input.post({.kind = Kind::Wheel, .position = {event.wheel.preciseX, event.wheel.preciseY}});
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP:
      return finger(event.tfinger, input);
    case SDL_KEYDOWN:
    case SDL_KEYUP:
      return key(event.key, input);
    case SDL_CONTROLLERDEVICEADDED:
      return openController(event.cdevice.which);
    case SDL_CONTROLLERDEVICEREMOVED:
      return closeController(event.cdevice.which, input);
    case SDL_CONTROLLERAXISMOTION:
      return axis(event.caxis, input);
    case SDL_CONTROLLERBUTTONDOWN:
    case SDL_CONTROLLERBUTTONUP:
      return button(event.cbutton, input);
    default:
      return;
  }
}

Vec2 WindowInput::position(Vec2 windowFraction) const {
  const Vec2 pixel = Vec2(windowFraction.x, 1 - windowFraction.y) * surface_.pixels;
  return pixel - Vec2(surface_.viewport.left, surface_.viewport.bottom);
}

void WindowInput::mouse(Kind kind, int x, int y, Input& input) {
  // Uses the centre of the pixel, so that the upper left one lies inside the viewport and not on its edge.
  const Vec2 at = Vec2(x, y) + 0.5f;
  mouse_ = position(at / surface_.window);
  if (kind == Kind::PointerUp) return releaseMouse(input);
  if (kind == Kind::PointerDown) isMouseHeld_ = true;
  input.post({.kind = kind, .finger = InputEvent::mouse, .position = mouse_});
}

void WindowInput::releaseMouse(Input& input) {
  if (std::exchange(isMouseHeld_, false))
    input.post({.kind = Kind::PointerUp, .finger = InputEvent::mouse, .position = mouse_});
}

void WindowInput::finger(const SDL_TouchFingerEvent& event, Input& input) {
  // SDL's touch IDs are arbitrary; ours are the lowest free index.
  auto slot = std::ranges::find(fingers_, event.fingerId);
  if (slot == fingers_.end()) {
    if (event.type != SDL_FINGERDOWN) return;
    slot = std::ranges::find(fingers_, noFinger);
    if (slot == fingers_.end()) slot = fingers_.insert(slot, noFinger);
  }
  *slot = event.type == SDL_FINGERUP ? noFinger : event.fingerId;
  const Kind kind = event.type == SDL_FINGERDOWN ? Kind::PointerDown
                    : event.type == SDL_FINGERUP ? Kind::PointerUp
                                                 : Kind::PointerMove;
  const int number = static_cast<int>(slot - fingers_.begin());
  input.post({.kind = kind, .finger = number, .position = position({event.x, event.y})});
}

void WindowInput::key(const SDL_KeyboardEvent& event, Input& input) const {
  const Key key = keyAt(event.keysym.scancode);
  if (key != Key::None && !event.repeat)
    input.post({.kind = event.type == SDL_KEYDOWN ? Kind::KeyDown : Kind::KeyUp, .key = key});
}

// --- controllers

void WindowInput::axis(const SDL_ControllerAxisEvent& event, Input& input) {
  const auto controller = controllers_.find(event.which);
  if (controller == controllers_.end() || event.axis > SDL_CONTROLLER_AXIS_RIGHTY) return;
  const bool isRight = event.axis >= SDL_CONTROLLER_AXIS_RIGHTX;
  const bool isVertical = event.axis == SDL_CONTROLLER_AXIS_LEFTY || event.axis == SDL_CONTROLLER_AXIS_RIGHTY;
  const float value = std::max(-1.0f, static_cast<float>(event.value) / 32767);
  Vec2& stick = controller->second.sticks[isRight];
  (isVertical ? stick.y : stick.x) = isVertical ? -value : value;
  postStick(isRight ? Stick::Right : Stick::Left, input);
}

// The stick that is farthest out counts, so that a controller which lies on the table disturbs no other.
void WindowInput::postStick(Stick stick, Input& input) const {
  Vec2 farthest{0, 0};
  for (const auto& [id, controller] : controllers_) {
    const Vec2 position = controller.sticks[static_cast<int>(stick)];
    if (glm::length(position) > glm::length(farthest)) farthest = position;
  }
  input.post({.kind = Kind::Stick, .position = farthest, .stick = stick});
}

void WindowInput::button(const SDL_ControllerButtonEvent& event, Input& input) const {
  const int number = buttonNumber(event.button);
  if (number >= 0) input.post({.kind = event.state ? Kind::ButtonDown : Kind::ButtonUp, .button = number});
}

void WindowInput::openController(int device) {
  SDL_GameController* const opened = SDL_GameControllerOpen(device);
  if (opened) controllers_[SDL_JoystickInstanceID(SDL_GameControllerGetJoystick(opened))].device.reset(opened);
}

void WindowInput::closeController(SDL_JoystickID id, Input& input) {
  if (controllers_.erase(id) == 0) return;
  for (const Stick stick : {Stick::Left, Stick::Right}) postStick(stick, input);
}

}  // namespace engine
