// The first state, entered once. It runs one of GameCore's loading steps per frame, so that the loading bar moves
// between them. Then it opens the start screen, or what a victory still owes the player. For a new profile, it
// starts the first run at once.
#pragma once

#include <cstddef>

#include "app/states/game_fsm.h"
#include "app/states/ui_warm_up.h"
#include "engine/core/callbacks.h"

namespace game {

class GameCore;

class GameStateLoading final : public GameStateBase {
 public:
  explicit GameStateLoading(GameCore& core) : core_(core) {}
  void Enter() override;
  void Update() override;
  void Leave() override;

 private:
  void showProgress(float progress);
  void finish();

  GameCore& core_;
  UIWarmUp warmUp_;
  std::size_t step_ = 0;
  bool isPanelOpen_ = false;
  bool isPanelFinished_ = false;
  engine::Registration panelFinished_;
};

}  // namespace game
