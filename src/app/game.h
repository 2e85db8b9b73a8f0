// The game that the player runs: the GameCore, driven by the state machine of Loading, Preparing and Game.
#pragma once

#include "app/game_core.h"
#include "app/heap_trimmer.h"
#include "app/panels/pictures_ahead.h"
#include "app/states/game_fsm.h"

namespace game {

class Game final : public GameCore {
 public:
  Game(engine::Engine& engine, const GameDef& def);
  ~Game() override;

  void frame() override;

  bool IsInState(GameStateID id) const override { return fsm_.IsInState(id); }
  void ResetStage() override;

 private:
  void updateState() override { fsm_.Update(); }

  GameFSM fsm_;
  HeapTrimmer heapTrimmer_{services.events, services.ui};
  PicturesAhead picturesAhead_{services.events, battle.actors, services.ui};
};

}  // namespace game
