// The state of a run. It starts the stage and its music, writes the quick save, and updates the fight once per
// frame. It remains the current state after the run, while the menus pause it.
#pragma once

#include "app/states/game_fsm.h"

namespace game {

class GameCore;

class GameStateGame final : public GameStateBase {
 public:
  GameStateGame(GameCore& core, bool buildsStages) : core_(core), buildsStages_(buildsStages) {}
  void Enter() override;
  void Update() override;
  void Leave() override;

 private:
  bool startStage();
  void resume();  // gives the run back what its quick save holds

  GameCore& core_;
  bool buildsStages_;
};

}  // namespace game
