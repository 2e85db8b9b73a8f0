// Before each run: clears what the last one left, and builds the monsters of a new chapter into the pool, one kind
// in each frame, behind the chapter's card. Kinds that were built for an earlier chapter are there already.
#pragma once

#include <vector>

#include "app/states/game_fsm.h"

namespace game {

class Battle;

class GameStatePreparing final : public GameStateBase {
 public:
  GameStatePreparing(GameFSM& fsm, Battle& battle) : fsm_(fsm), battle_(battle) {}
  void Enter() override;
  void Update() override;

 private:
  void resetRun();
  void collectMonsters(int chapter);
  void prewarm(int monster);

  GameFSM& fsm_;
  Battle& battle_;
  bool isReset_ = false;
  std::vector<int> prewarmList_;  // still to build, in order
  std::size_t next_ = 0;
  std::vector<int> historyPrewarmList_;
};

}  // namespace game
