// Follows one run: how far it has come, how long that took, and whether it is stuck. It must be destroyed before
// the game.
#pragma once

#include <functional>
#include <utility>

namespace game {

class GameCore;

class RunWatch {
 public:
  // `patience` is in seconds.
  explicit RunWatch(GameCore& core, double patience = 60);
  ~RunWatch();
  RunWatch(const RunWatch&) = delete;
  RunWatch& operator=(const RunWatch&) = delete;

  void Update();  // call after the game's frame

  // Whether its patience has passed without a sign of progress, or the run has run out of levels without a result.
  bool isStuck() const;
  void startAnew() { quiet_ = 0; }  // The time until now is not counted.

  // How many there were: wounds, new rooms, used objects, cards, lessons and purchases.
  int signsOfProgress() const { return signs_; }

  int level() const { return furthest_.first; }
  int rooms() const { return rooms_; }         // entered, in all levels
  double seconds() const { return seconds_; }  // of game time
  int frames() const { return frames_; }

 private:
  bool hasNewWound();
  bool hasNewRoom();
  bool hasChosen();
  void getOn();

  GameCore& core_;
  double patience_;
  std::function<void()> succeeded_;  // the interactables' own hook
  std::pair<int, int> furthest_;     // level and room
  int rooms_ = 0;
  int frames_ = 0;
  double seconds_ = 0;
  double quiet_ = 0;  // seconds without progress
  int signs_ = 0;
  long long missingHP_ = 0;  // of all actors
  struct Choices {
    std::size_t cards = 0;
    int lesson = 0, gold = 0, emblems = 0;
    bool operator==(const Choices&) const = default;
  } choices_;
};

}  // namespace game
