// Input events by frame, which a test or a scene writes and plays back into an Input. Positions are in pixels.
//
//   InputScript script;
//   script.press({540, 960}).wait(10).release();
//   while (!script.finished()) script.play(engine.input), engine.frame();
#pragma once

#include <cstddef>
#include <string_view>
#include <vector>

#include "engine/input/input.h"

namespace engine {

class InputScript {
 public:
  // Each of these adds an event at the write cursor, which is never at a frame that was already played.
  InputScript& press(Vec2 pixel, int finger = 0);
  InputScript& move(Vec2 pixel, int finger = 0);
  InputScript& release(int finger = 0);  // at the pointer's last position
  InputScript& keyDown(Key key);
  InputScript& keyUp(Key key);
  InputScript& key(Key key) { return keyDown(key).keyUp(key); }
  InputScript& type(std::string_view text);  // ASCII
  InputScript& stick(Stick stick, Vec2 position);
  InputScript& add(const InputEvent& event);
  InputScript& wait(int frames = 1);  // advances the write cursor

  // Call this before each frame. It posts that frame's events.
  void play(Input& input);
  bool finished() const { return played_ >= length_; }

 private:
  struct Step {
    int frame = 0;
    InputEvent event;
  };
  std::vector<Step> steps_;  // sorted by frame
  std::size_t next_ = 0;     // the first step that was not played yet
  int played_ = 0;           // in frames
  int written_ = 0;          // the write cursor, a frame number
  int length_ = 0;           // in frames
};

}  // namespace engine
