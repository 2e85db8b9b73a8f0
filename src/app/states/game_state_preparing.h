// The state before each run. It clears what the last run left and, behind the chapter card, prewarms the actor
// pool with the monsters of a new chapter, one kind per frame. Kinds from an earlier chapter are skipped.
#pragma once

#include <vector>

#include "app/states/game_fsm.h"
#include "engine/core/callbacks.h"

namespace game {

class Battle;

class GameStatePreparing final : public GameStateBase {
 public:
  GameStatePreparing(GameFSM& fsm, Battle& battle) : fsm_(fsm), battle_(battle) {}
  void Enter() override;
  void Update() override;

 private:
  void readStoryAtGameStart(int chapter);
  void resetRun();
  void collectMonsters(int chapter);
  void prewarm(int monster);

  GameFSM& fsm_;
  Battle& battle_;
  bool isReset_ = false;
  std::vector<int> prewarmList_;  // the monsters to prewarm, in order
  std::size_t next_ = 0;
  std::vector<int> historyPrewarmList_;
  engine::Registration gameStarted_;
};

}  // namespace game
