// What hands do, frame by frame: written by a test, or recorded from a player, and played into an Input. A
// recording is kept as text, one event a line ("12 press 0 540 960"), and ends with its length in frames.
// Positions are pixels: play it at the picture size, the seed and the frame time that it was recorded with, and it
// comes to the same end.
//
//   InputScript hands;
//   hands.press({540, 960}).wait(10).release();
//   while (!hands.finished()) hands.play(engine.input), engine.frame();
#pragma once

#include <cstddef>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/input/input.h"

namespace engine {

class InputScript {
 public:
  // Each of these happens in the frame that is written at, which is never one that was played already.
  InputScript& press(Vec2 pixel, int finger = 0);
  InputScript& move(Vec2 pixel, int finger = 0);
  InputScript& release(int finger = 0);  // where it is
  InputScript& keyDown(Key key);
  InputScript& keyUp(Key key);
  InputScript& key(Key key) { return keyDown(key).keyUp(key); }
  InputScript& stick(Stick stick, Vec2 position);
  InputScript& add(const InputEvent& event);
  InputScript& wait(int frames = 1);  // goes on writing so much later

  // To record, once in each frame: record(input.events()).
  void record(std::span<const InputEvent> events);

  // Before each frame: posts what is due in it.
  void play(Input& input);
  bool finished() const { return played_ >= length_; }

  std::string toText() const;
  // None when the text is no recording or was cut off; the log then names `file` and the line.
  static std::optional<InputScript> fromText(std::string_view text, std::string_view file);

 private:
  struct Step {
    int frame = 0;
    InputEvent event;
  };
  std::vector<Step> steps_;  // ascending
  std::size_t next_ = 0;     // the first that is not played yet
  int played_ = 0;           // frames
  int written_ = 0;          // the frame that is written at
  int length_ = 0;           // frames
};

}  // namespace engine
