/*
 * Drives three independent pointers, one held key and the controller's buttons by lot, one step
 * per Update. Each pointer alternates between press and lift, and framesLeft counts down to the
 * next of the two. Whoever stops calling Update should call letGo, or pointers and key stay down.
 */
#include "app/scenes/run/random_taps_bot.h"

#include <iterator>

namespace game {

using engine::Key;
using EventKind = engine::InputEvent::Kind;

void RandomTapsBot::Update(engine::Input& input, engine::Vec2 screen) {
  for (Finger& finger : fingers_) {
    // All counts start at 0, so all three pointers go down in the first Update.
    if (--finger.framesLeft < 0) {
      finger.isDown ? lift(input, finger) : press(input, finger, screen);
    } else if (finger.isDown && finger.step != engine::Vec2(0, 0)) {
      finger.position += finger.step;
      input.post({.kind = EventKind::PointerMove, .finger = finger.id, .position = finger.position});
    }
  }

  constexpr int framesPerKey = 12, framesPerButton = 60, buttons = 12;
  constexpr Key boundKeys[] = {Key::W, Key::A,     Key::S,     Key::D,      Key::J,      Key::K,
                               Key::L, Key::Space, Key::Enter, Key::Escape, Key::Digit1, Key::Digit3};
  // A key stays down until the next change, about 12 frames on average. Half of the draws come
  // from the bound keys, which would be rare among all keys.
  if (oneIn(framesPerKey))
    changeKey(input, oneIn(2) ? boundKeys[random_.range(0, static_cast<int>(std::size(boundKeys)))]
                              : static_cast<Key>(random_.range(0, static_cast<int>(Key::Count))));
  if (oneIn(framesPerButton)) {
    const int button = random_.range(0, buttons);
    input.post({.kind = EventKind::ButtonDown, .button = button});
    input.post({.kind = EventKind::ButtonUp, .button = button});
  }
}

// May be called on every idle frame: once all is released, it posts nothing.
void RandomTapsBot::letGo(engine::Input& input) {
  for (Finger& finger : fingers_)
    if (finger.isDown) lift(input, finger);
  changeKey(input, Key::None);
}

// Gives whole pixels, without the right and bottom edges, as the upper bound is exclusive.
engine::Vec2 RandomTapsBot::anywhere(engine::Vec2 screen) {
  return {random_.range(0, static_cast<int>(screen.x)), random_.range(0, static_cast<int>(screen.y))};
}

// Some presses repeat the last one's place, as a double tap does. The shortest end in the frame in which they
// began.
void RandomTapsBot::press(engine::Input& input, Finger& finger, engine::Vec2 screen) {
  constexpr int longestTap = 5, longestHold = 50;  // in frames
  if (!oneIn(4)) finger.position = anywhere(screen);
  const bool isHeld = oneIn(4);
  finger.isDown = true;
  finger.framesLeft = random_.range(0, isHeld ? longestHold : longestTap);
  finger.step = {0, 0};
  // A hold moves at most 49 of these 50 steps, so it ends short of its target and stays on the
  // screen. For a target 200 pixels away the step is 4, and a hold of 30 frames covers 120.
  if (isHeld && !oneIn(4)) finger.step = (anywhere(screen) - finger.position) / static_cast<float>(longestHold);
  input.post({.kind = EventKind::PointerDown, .finger = finger.id, .position = finger.position});
  if (finger.framesLeft == 0) lift(input, finger);
}

void RandomTapsBot::lift(engine::Input& input, Finger& finger) {
  constexpr int longestRest = 12;  // in frames
  finger.isDown = false;
  finger.framesLeft = random_.range(0, longestRest);
  input.post({.kind = EventKind::PointerUp, .finger = finger.id, .position = finger.position});
}

// Drawing the held key again releases and presses it anew.
void RandomTapsBot::changeKey(engine::Input& input, Key key) {
  if (heldKey_ != Key::None) input.post({.kind = EventKind::KeyUp, .key = heldKey_});
  heldKey_ = key;
  if (heldKey_ != Key::None) input.post({.kind = EventKind::KeyDown, .key = heldKey_});
}

}  // namespace game
