#include "app/states/game_state_loading.h"

#include "app/game_core.h"
#include "app/title.h"
#include "framework/event_system.h"
#include "framework/text/language_manager.h"
#include "profile/player.h"
#include "screens/ending/victory_panel.h"
#include "screens/loading/game_loading_panel.h"
#include "services/data_report.h"
#include "ui/panels/base_ui.h"
#include "ui/ui_manager.h"

namespace game {

void GameStateLoading::Enter() {
  core_.guide.SetIsInPanelLoading(true);
  panelFinished_ = EventSystem::Instance().AddListener(EventType::GameLoadingOver,
                                                       [this](EventArguments) { isPanelFinished_ = true; });
}

void GameStateLoading::Update() {
  const auto steps = GameCore::loadingSteps();
  if (step_ < steps.size()) {
    const GameCore::LoadingStep& step = steps[step_++];
    step.run(core_);
    warmUp_.OverPrepareUI();
    if (step.warmsUI) warmUp_.StartPrepareUI(core_);
    if (step.progress > 0) showProgress(step.progress);
  } else if (step_ == steps.size() && isPanelFinished_) {
    ++step_;
    finish();
  }
}

void GameStateLoading::showProgress(float progress) {
  UIManager& ui = UIManager::Instance();
  auto* panel = ui.GetUI<GameLoadingPanel>(PanelType::GameLoading);
  if (!panel) return;
  if (!isPanelOpen_) {
    isPanelOpen_ = true;
    // The panel looks like the splash screen and replaces it unnoticed.
    ui.GetUI(PanelType::GameLoading)->isPlayAnimation = false;
    ui.PushUI(PanelType::GameLoading);
    showTitle(panel->object(), LanguageManager::Instance().languageType());
  }
  if (step_ == GameCore::loadingSteps().size()) panel->loadingOver = true;
  constexpr float seconds = 0.5f;
  panel->AddALoadingProcess(progress, seconds);
}

void GameStateLoading::finish() {
  panelFinished_.remove();
  UIManager::Instance().CloseUI(PanelType::GameLoading);
  Player& player = *GameManager::Instance().Player;
  if (player.maxStage() != 0 || player.QuickSave.IsWon) {
    VictoryPanel::goOn();
  } else {
    player.Weapon.ChangeWeapon(1);
    player.setStage(0);
    GameManager::Instance().ResetStage();
  }
  DataReport::Instance().ReportGameLaunch();
  core_.guide.SetIsInPanelLoading(false);
}

// A victory that was still due has set the chapter, but none was prepared yet.
void GameStateLoading::Leave() { core_.player.CurStage = -1; }

}  // namespace game
