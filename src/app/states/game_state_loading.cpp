#include "app/states/game_state_loading.h"

#include <iterator>
#include <stdexcept>

#include "app/battle.h"
#include "engine/engine.h"
#include "framework/event_system.h"
#include "framework/resources_manager.h"
#include "framework/text/language_manager.h"
#include "presentation/diorama.h"
#include "profile/player.h"
#include "screens/loading/game_loading_panel.h"
#include "services/data_report.h"
#include "ui/ui_manager.h"

namespace game {

const GameStateLoading::Step GameStateLoading::steps[] = {
    {&GameStateLoading::openTables, 0},           {&GameStateLoading::openSounds, 0},
    {&GameStateLoading::openPanels, 0.2f},        {&GameStateLoading::openCommon, 0.4f},
    {&GameStateLoading::startPresentation, 0.5f}, {&GameStateLoading::applyLanguage, 0.6f},
    {&GameStateLoading::startBattle, 0.8f},       {&GameStateLoading::loadPlayer, 1},
};

void GameStateLoading::Enter() {
  pageFinished_ = EventSystem::Instance().AddListener(EventType::GameLoadingOver,
                                                      [this](EventArguments) { isPageFinished_ = true; });
}

void GameStateLoading::Update() {
  if (step_ < std::size(steps)) {
    const Step& step = steps[step_++];
    (this->*step.run)();
    constexpr float seconds = 0.5f;
    auto* panel = UIManager::Instance().GetUI<GameLoadingPanel>(PanelType::GameLoading);
    if (panel && step.progress > 0) panel->AddALoadingProcess(step.progress, seconds);
  } else if (step_ == std::size(steps) && isPageFinished_) {
    ++step_;
    finish();
  }
}

void GameStateLoading::openTables() {
  // Nothing can be played without them, and the log has named what is missing.
  if (!ResourcesManager::Instance().SOLoader.Init())
    throw std::runtime_error("The game's tables are missing or damaged. Build the content anew.");
}

void GameStateLoading::open(const char* bundle) {
  if (!engine_.assets.open(bundle)) engine::logError("BundleManager.LoadBundle: Invalid bundle [{}]. ", bundle);
}

void GameStateLoading::openSounds() { open("audio"); }

void GameStateLoading::openPanels() {
  open("ui");
  UIManager& ui = UIManager::Instance();
  // It looks like the boot scene's picture and takes its place unseen.
  if (BaseUI* panel = ui.GetUI(PanelType::GameLoading)) panel->isPlayAnimation = false;
  ui.PushUI(PanelType::GameLoading);
}

void GameStateLoading::openCommon() { open("common"); }

void GameStateLoading::startPresentation() { world_.Init(); }

void GameStateLoading::applyLanguage() { LanguageManager::Instance().InitUI(engine_.assets); }

void GameStateLoading::startBattle() { battle_.Init(); }

void GameStateLoading::loadPlayer() {
  GameManager::Instance().Player->Init();
  if (auto* panel = UIManager::Instance().GetUI<GameLoadingPanel>(PanelType::GameLoading))
    panel->loadingOver = true;
}

void GameStateLoading::finish() {
  pageFinished_.remove();
  UIManager::Instance().CloseUI(PanelType::GameLoading);
  Player& player = *GameManager::Instance().Player;
  if (player.maxStage() != 0) {
    UIManager::Instance().PushUI(PanelType::StartChooseLevel);
  } else {
    player.Weapon.ChangeWeapon(1);
    player.setStage(0);
    GameManager::Instance().ResetStage();
  }
  DataReport::Instance().ReportGameLaunch();
}

}  // namespace game
