// The state of a run. It starts the stage and its music, writes the quick save, and updates the fight once per
// frame. It remains the current state after the run, while the menus pause it.
#pragma once

#include "app/states/game_fsm.h"

namespace game {

class GameCore;

class GameStateGame final : public GameStateBase {
 public:
  explicit GameStateGame(GameCore& core) : core_(core) {}
  void Enter() override;
  void Update() override;
  void Leave() override;

 private:
  GameCore& core_;
};

}  // namespace game
