#include "app/game.h"

#include <algorithm>
#include <memory>

#include "app/panels/stage_hud.h"
#include "app/states/game_state_game.h"
#include "app/states/game_state_loading.h"
#include "app/states/game_state_preparing.h"
#include "screens/ending/dialog_panel.h"

namespace game {

Game::Game(engine::Engine& engine, const GameDef& def) : GameCore(engine, def) {
  services.ui.hooks.openStageHUD = [this] { openStageHUD(services.ui); };
  services.ui.hooks.mayOpen = [this](PanelType panel) {
    constexpr auto& refused = GuideManager::InNewbieBattleForbidePushPanels;
    return !guide.IsInNewbieBattlGuide() || std::ranges::find(refused, panel) == refused.end();
  };
  if (def.buildsStages) services.ui.hooks.openVictory = [this] { services.ui.PushUI(PanelType::Victory); };
  if (def.buildsStages) hud.openDialogue = DialogPanel::show;

  fsm_.RegisterState(GameStateID::Loading, std::make_unique<GameStateLoading>(*this));
  fsm_.RegisterState(GameStateID::Preparing, std::make_unique<GameStatePreparing>(fsm_, battle, engine));
  fsm_.RegisterState(GameStateID::Game, std::make_unique<GameStateGame>(*this, def.buildsStages));
  fsm_.ChangeState(GameStateID::Loading);
  fsm_.serveChange();

  services.ads.rewardAd.onLoadFailed = [this] {
    constexpr int nothingToWatch = 48;
    if (!guide.IsInPanelLoading()) services.ui.effects.ShowUITip(services.texts.GetUIText(nothingToWatch));
  };
  services.ads.rewardAd.LoadForCache();
}

// The window may be closed after the last boss has fallen, but before the panel opens that pays for the victory.
// The next start opens it then.
Game::~Game() {
  if (IsInState(GameStateID::Game) && isWon) player.saveWonRun();
  shutDown();
}

void Game::frame() {
  GameCore::frame();
  fsm_.serveChange();
}

void Game::ResetStage() {
  player.ResetStage();
  player.setPreparingRun(true);
  services.report.ReportStageStart();
  fsm_.ChangeState(GameStateID::Preparing);
}

}  // namespace game
