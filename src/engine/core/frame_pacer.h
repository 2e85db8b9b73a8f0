// Keeps the game's fixed steps in time with the real world. Before each frame, the main loop sleeps until
// nextStep() and then runs takeSteps() steps. So a quick screen shows one frame per step, and a slow machine
// runs several steps for one frame. Time beyond `maxSteps` is dropped: the game slows down, and never has to
// race after a stall.
#pragma once

#include <chrono>

namespace engine {

class FramePacer {
 public:
  using Time = std::chrono::steady_clock::time_point;
  static constexpr int maxSteps = 5;  // for one frame, so the game keeps its speed down to 12 frames a second

  explicit FramePacer(Time start) : next_(start) {}

  Time nextStep() const { return next_; }
  int takeSteps(Time now);  // returns the number of steps that have become due since the last call

 private:
  Time next_;
};

}  // namespace engine
