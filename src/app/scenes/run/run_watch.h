// Follows one run: how far it has come, how long that took, and whether it is stuck. It must be destroyed before
// the game.
#pragma once

#include <functional>
#include <utility>

namespace game {

class GameCore;

class RunWatch {
 public:
  explicit RunWatch(GameCore& core);
  ~RunWatch();
  RunWatch(const RunWatch&) = delete;
  RunWatch& operator=(const RunWatch&) = delete;

  void Update();  // call after the game's frame

  // Whether a minute has passed without a wound, a new room or a used object, or the run has run out of levels
  // without a result.
  bool isStuck() const;

  int level() const { return furthest_.first; }
  int rooms() const { return rooms_; }         // entered, in all levels
  double seconds() const { return seconds_; }  // of game time
  int frames() const { return frames_; }

 private:
  bool hasNewWound();
  bool hasNewRoom();

  GameCore& core_;
  std::function<void()> succeeded_;  // the interactables' own hook
  std::pair<int, int> furthest_;     // level and room
  int rooms_ = 0;
  int frames_ = 0;
  double seconds_ = 0;
  double quiet_ = 0;         // seconds without progress
  long long missingHP_ = 0;  // of all actors
};

}  // namespace game
