// The state before each run. It clears what the last run left and, behind the chapter card, prewarms a new
// chapter: its scenery, and the actor pool with its monsters, one kind per frame. Kinds from an earlier chapter
// are skipped.
#pragma once

#include <vector>

#include "app/states/game_fsm.h"

namespace engine {
class Engine;
}

namespace game {

class Battle;

class GameStatePreparing final : public GameStateBase {
 public:
  GameStatePreparing(GameFSM& fsm, Battle& battle, engine::Engine& engine)
      : fsm_(fsm), battle_(battle), engine_(engine) {}
  void Enter() override;
  void Update() override;

 private:
  void resetRun();
  void collectMonsters(int chapter);
  void prewarm(int monster);

  GameFSM& fsm_;
  Battle& battle_;
  engine::Engine& engine_;
  bool isReset_ = false;
  std::vector<int> prewarmList_;  // the monsters to prewarm, in order
  std::size_t next_ = 0;
  std::vector<int> historyPrewarmList_;
};

}  // namespace game
