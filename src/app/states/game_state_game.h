// The run: starts the stage, its music and the record of an interrupted run, and advances the fight once a frame.
// After the run it stays, with the menus, which hold it.
#pragma once

#include "app/states/game_fsm.h"

namespace game {

class Battle;
class Diorama;

class GameStateGame final : public GameStateBase {
 public:
  GameStateGame(Diorama& world, Battle& battle) : world_(world), battle_(battle) {}
  void Enter() override;
  void Update() override;
  void Leave() override;

 private:
  Diorama& world_;
  Battle& battle_;
};

}  // namespace game
