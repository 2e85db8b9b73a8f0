// Taps, holds and drags all over the screen with two fingers and the mouse at once, and presses any key and any
// button of the controller, to find panels that break or leave no way on. All of it goes through the real input.
#pragma once

#include <cstdint>

#include "engine/core/random.h"
#include "engine/input/input.h"

namespace game {

class RandomTapsBot {
 public:
  explicit RandomTapsBot(std::uint64_t seed) : random_(seed) {}

  void Update(engine::Input& input, engine::Vec2 screen);  // once per frame; `screen` is its size in pixels
  void letGo(engine::Input& input);                        // lifts all fingers and releases the key

 private:
  struct Finger {
    int id = 0;
    bool isDown = false;
    int framesLeft = 0;  // until it is pressed or lifted
    engine::Vec2 position{0, 0};
    engine::Vec2 step{0, 0};  // per frame
  };

  bool oneIn(int count) { return random_.range(0, count) == 0; }
  engine::Vec2 anywhere(engine::Vec2 screen);
  void press(engine::Input& input, Finger& finger, engine::Vec2 screen);
  void lift(engine::Input& input, Finger& finger);
  void changeKey(engine::Input& input, engine::Key key);

  engine::Random random_;
  Finger fingers_[3] = {{.id = 0}, {.id = 1}, {.id = engine::InputEvent::mouse}};
  engine::Key heldKey_ = engine::Key::None;
};

}  // namespace game
