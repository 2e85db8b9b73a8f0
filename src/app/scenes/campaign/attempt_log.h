// Records each run of a campaign: with what hero it began, how it ended, and how its bosses did.
#pragma once

#include <string>
#include <vector>

#include "app/scenes/run/boss_watch.h"

namespace game {

class GameCore;

class AttemptLog {
 public:
  void begin(const GameCore& game);   // call when a run begins
  void Update(const GameCore& game);  // call after the game's frame
  void end(bool isWon);

  std::string json() const;  // a list

 private:
  BossWatch bosses_;
  double seconds_ = 0;  // of game time
  std::string hero_;    // what the run began with; empty between the runs
  std::vector<std::string> ended_;
};

}  // namespace game
