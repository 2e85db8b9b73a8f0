#include "app/scenes/loading_scene.h"

#include "app/scenes/panels_only.h"
#include "framework/game_manager.h"
#include "profile/player.h"
#include "screens/loading/game_loading_panel.h"
#include "ui/ui_manager.h"
#include "ui/ui_texts.h"

namespace game {
std::unique_ptr<TestScene> openLoadingScene(engine::Engine& engine, LanguageType language) {
  auto scene = std::make_unique<PanelsOnly>(engine, language);
  UIManager::Instance().PushUI(PanelType::GameLoading);
  if (auto* panel = UIManager::Instance().GetUI<GameLoadingPanel>(PanelType::GameLoading))
    panel->AddALoadingProcess(0.62f, 0.5f);
  return scene;
}

std::unique_ptr<TestScene> openChapterScene(engine::Engine& engine, LanguageType language) {
  auto scene = std::make_unique<PanelsOnly>(engine, language);
  GameManager::Instance().Player->setStage(3);
  UIManager::Instance().PushUI(PanelType::GameSceneLoad);
  return scene;
}

std::unique_ptr<TestScene> openDialogScene(engine::Engine& engine, LanguageType language) {
  auto scene = std::make_unique<PanelsOnly>(engine, language);
  UIManager::Instance().PushUI(PanelType::GameLoading, static_cast<int>(LayoutEnum::Normal));
  if (auto* panel = UIManager::Instance().GetUI<GameLoadingPanel>(PanelType::GameLoading))
    panel->AddALoadingProcess(0.62f, 0.5f);
  constexpr int resumeQuestion = 88;
  UIManager::Instance().ShowSureTipWindow(UITexts::Instance().GetUIText(resumeQuestion), {}, {});
  return scene;
}

}  // namespace game
