#include "app/game.h"

#include <memory>

#include "app/stage_hud.h"
#include "app/states/game_state_game.h"
#include "app/states/game_state_loading.h"
#include "app/states/game_state_preparing.h"

namespace game {

Game::Game(engine::Engine& engine, const GameDef& def) : GameCore(engine, def) {
  services.ui.hooks.mayOpen = [this](PanelType panel) { return services.ui.isRegistered(panel); };
  services.ui.hooks.openStageHUD = [this] { openStageHUD(services.ui); };

  fsm_.RegisterState(GameStateID::Loading, std::make_unique<GameStateLoading>(*this));
  fsm_.RegisterState(GameStateID::Preparing, std::make_unique<GameStatePreparing>(fsm_, battle));
  fsm_.RegisterState(GameStateID::Game, std::make_unique<GameStateGame>(*this, def.buildsStages));
  fsm_.ChangeState(GameStateID::Loading);
  fsm_.serveChange();

  services.ads.rewardAd.LoadForCache();
}

void Game::frame() {
  GameCore::frame();
  fsm_.serveChange();
}

void Game::ResetStage() {
  player.ResetStage();
  services.report.ReportStageStart();
  fsm_.ChangeState(GameStateID::Preparing);
}

}  // namespace game
