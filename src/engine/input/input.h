// The input state of the current frame: touches, mouse, keyboard and controllers. The window posts
// InputEvents; tests and recordings post the same events. Positions are in pixels from the lower left corner of
// the viewport.
#pragma once

#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/math.h"

namespace engine {

// The keys that the game uses, by physical position (scancode).
// clang-format off
enum class Key {
  None, A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
  Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
  Space, Enter, Escape, Delete, LeftShift, Left, Right, Up, Down, Backspace, Count
};
// clang-format on
std::string_view nameOf(Key key);     // "A", "Space", "LeftShift"
Key keyNamed(std::string_view name);  // Key::None if there is no such key

enum class Stick { Left, Right };

struct InputEvent {
  enum class Kind {
    KeyDown,
    KeyUp,
    PointerDown,
    PointerMove,
    PointerUp,
    Stick,
    ButtonDown,
    ButtonUp,
    Wheel,
    RightDown,  // the right mouse button, which presses nothing on the canvas
    RightUp,
    Text,  // an ASCII character was typed
  };
  Kind kind{};
  Key key = Key::None;
  int finger = 0;       // the touch ID, counted from 0, or `mouse`
  Vec2 position{0, 0};  // of a pointer; of a stick, -1..1; of the wheel, in notches; up and right positive
  Stick stick = Stick::Left;
  int button = 0;      // of the controller
  char character = 0;  // of Text

  static constexpr int mouse = -1;
};

struct Touch {
  int finger = 0;
  Vec2 position{0, 0};
  bool held = true;  // false in the frame in which the touch ends
};

class Input {
 public:
  // Queues an event for the next frame. A second press of the same key or button, and all that follows it, waits
  // for the frame after that, so that each press counts. So does a stick that moves on after a swing, so that
  // each flick counts. A swing leads from the dead zone to beyond `flickReach`, or back; noise is too small for
  // one.
  void post(const InputEvent& event) { waiting_.push_back(event); }
  void beginFrame();
  std::span<const InputEvent> events() const { return events_; }  // of this frame, in order

  bool held(Key key) const { return keys_[static_cast<int>(key)].held; }
  bool pressed(Key key) const { return keys_[static_cast<int>(key)].pressed; }  // went down in this frame

  // Returns every touch of this frame, however short, in the order they began. The mouse is not a touch.
  std::span<const Touch> touches() const { return touches_; }

  // The mouse or the primary touch, which is the one that began while nothing else was held.
  Vec2 mousePosition() const { return mouse_; }
  bool mouseHeld() const { return primary_.has_value(); }
  bool rightMouseHeld() const { return isRightMouseHeld_; }
  // How far the mouse moved in this frame, as the axes of a 3D view: 1 is 20 pixels.
  Vec2 mouseAxes() const { return (mouse_ - lastMouse_) / 20.0f; }
  Vec2 wheel() const { return wheel_; }                  // the notches of this frame
  bool mouseReleased() const { return mouseReleased_; }  // in this frame

  // While a text is being typed, keys are neither pressed nor held: they only type.
  void beginTyping();
  void endTyping() { --openTexts_; }
  bool isTyping() const { return openTexts_ > 0; }
  static constexpr char backspace = '\b', enter = '\r', escape = '\x1b';  // these keys in typed()
  std::string_view typed() const { return typed_; }                       // the characters of this frame

  // Axes in -1..1 from A/D, W/S and the arrow keys. Opposite keys cancel out; the shortest tap lasts a frame.
  float horizontal() const;
  float vertical() const;
  // A stick of the controllers, of length at most 1. It is 0 in the dead zone and grows from its edge.
  Vec2 stick(Stick stick) const { return sticks_[static_cast<int>(stick)].position; }
  bool buttonPressed(int button) const;  // went down in this frame

  static constexpr float deadZone = 0.25f;    // a worn stick rests far from its centre
  static constexpr float flickReach = 0.5f;   // a length of stick()
  static constexpr int mostFramesBehind = 5;  // then swings stop waiting, so a broken stick can't pile up events

 private:
  struct KeyState {
    bool held = false;
    bool pressed = false;
  };
  struct StickState {
    Vec2 position{0, 0};
    bool isOut = false;     // its last swing led outwards
    bool hasSwung = false;  // in this frame
  };
  bool wasDown(Key key) const { return held(key) || pressed(key); }  // at any time in this frame
  bool isSecondPress(const InputEvent& event) const;
  bool undoesSwing(const InputEvent& event) const;
  void apply(const InputEvent& event);
  void applyToStick(const InputEvent& event);
  void applyToTouches(const InputEvent& event);
  void applyToMouse(const InputEvent& event);

  std::vector<InputEvent> waiting_;
  std::vector<InputEvent> events_;
  int framesBehind_ = 0;  // how many frames in a row have left events waiting
  KeyState keys_[static_cast<int>(Key::Count)];
  std::vector<Touch> touches_;
  Vec2 mouse_{0, 0}, lastMouse_{0, 0};
  Vec2 wheel_{0, 0};
  bool isRightMouseHeld_ = false;
  std::string typed_;
  int openTexts_ = 0;
  std::optional<int> primary_;  // the pointer that drives the mouse state
  bool mouseReleased_ = false;
  StickState sticks_[2];
  std::vector<int> buttonsPressed_;
};

}  // namespace engine
