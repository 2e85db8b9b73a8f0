// What the player's hands do, as the current frame sees it: fingers, mouse, keys and the first controller. The
// window posts InputEvents; tests and recordings post the same ones. Positions are pixels from the lower left
// corner of the picture.
#pragma once

#include <optional>
#include <span>
#include <string_view>
#include <vector>

#include "engine/core/math.h"

namespace engine {

// Keys that the game knows, by their place on the keyboard.
// clang-format off
enum class Key {
  None, A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
  Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
  Space, Enter, Escape, Delete, LeftShift, Left, Right, Up, Down, Count
};
// clang-format on
std::string_view nameOf(Key key);     // "A", "Space", "LeftShift"
Key keyNamed(std::string_view name);  // None when there is no such key

enum class Stick { Left, Right };

struct InputEvent {
  enum class Kind { KeyDown, KeyUp, PointerDown, PointerMove, PointerUp, Stick, ButtonDown, ButtonUp };
  Kind kind{};
  Key key = Key::None;
  int finger = 0;       // the mouse is `mouse`, touches count from 0
  Vec2 position{0, 0};  // of a pointer, or of a stick: each axis -1..1, up and right positive
  Stick stick = Stick::Left;
  int button = 0;  // of the controller

  static constexpr int mouse = -1;
};

struct Touch {
  int finger = 0;
  Vec2 position{0, 0};
  bool held = true;  // false in the frame in which it was lifted
};

class Input {
 public:
  // Events count for the frame that begins next.
  void post(const InputEvent& event) { waiting_.push_back(event); }
  void beginFrame();
  std::span<const InputEvent> events() const { return events_; }  // of this frame, in order

  bool held(Key key) const { return keys_[static_cast<int>(key)].held; }
  bool pressed(Key key) const { return keys_[static_cast<int>(key)].pressed; }  // went down in this frame

  // Every finger that was on the glass in this frame, however shortly, in order of touching. The mouse is none.
  std::span<const Touch> touches() const { return touches_; }

  // The mouse, or the first finger: the one that came down while nothing else was held.
  Vec2 mousePosition() const { return mouse_; }
  bool mouseHeld() const { return leader_.has_value(); }
  bool mouseReleased() const { return mouseReleased_; }  // in this frame

  // -1..1. Keys A/D and the arrows, W/S likewise; both directions at once give 0.
  float horizontal() const;
  float vertical() const;
  // Of the first controller, at most 1 long. Inside the dead zone it reads exactly 0, and grows from there.
  Vec2 stick(Stick stick) const { return sticks_[static_cast<int>(stick)]; }
  bool buttonPressed(int button) const;  // went down in this frame

  static constexpr float deadZone = 0.15f;

 private:
  struct KeyState {
    bool held = false;
    bool pressed = false;
  };
  void apply(const InputEvent& event);
  void applyToTouches(const InputEvent& event);
  void applyToMouse(const InputEvent& event);

  std::vector<InputEvent> waiting_;
  std::vector<InputEvent> events_;
  KeyState keys_[static_cast<int>(Key::Count)];
  std::vector<Touch> touches_;
  Vec2 mouse_{0, 0};
  std::optional<int> leader_;  // whose press the mouse shows
  bool mouseReleased_ = false;
  Vec2 sticks_[2] = {{0, 0}, {0, 0}};
  std::vector<int> buttonsPressed_;
};

}  // namespace engine
