// The run: starts the stage, its music and the record of an interrupted run, and advances the fight once a frame.
// After the run it stays, with the menus, which hold it.
#pragma once

#include "app/game_fsm.h"

namespace game {

class LineEffectManager;

class GameStateGame final : public GameStateBase {
 public:
  explicit GameStateGame(LineEffectManager& lines) : lines_(lines) {}
  void Enter() override;
  void Update() override;
  void Leave() override;

 private:
  LineEffectManager& lines_;
};

}  // namespace game
