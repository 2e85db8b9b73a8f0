#include "app/scenes/loading_scene.h"

#include "engine/engine.h"
#include "framework/event_system.h"
#include "framework/language_manager.h"
#include "framework/tables/resources_manager.h"
#include "framework/timer.h"
#include "presentation/audio_manager.h"
#include "ui/game_loading_panel.h"
#include "ui/game_scene_load_panel.h"
#include "ui/scene_ui_manager.h"
#include "ui/types.h"
#include "ui/ui_manager.h"
#include "ui/ui_texts.h"

namespace game {
namespace {

// What panels need of the game.
class PanelsOnly : public TestScene {
 public:
  PanelsOnly(engine::Engine& engine, LanguageType language)
      : timer_(*engine.clock),
        resources_(engine.assets, engine.random),
        languages_(language),
        audio_(engine.assets, *engine.mixer),
        ui_(engine) {
    addUiTypes(engine.types);
    resources_.SOLoader.Init();
    for (const std::string_view bundle : {"ui", "audio"}) engine.assets.open(bundle);
    languages_.InitUI(engine.assets);
  }

  void frame() override {
    timer_.Update();
    tweens_.Update();
  }

 private:
  EventSystem events_;
  Timer timer_;
  ResourcesManager resources_;
  LanguageManager languages_;
  AudioManager audio_;
  UITexts texts_;
  SceneUIManager tweens_;
  UIManager ui_;
};

}  // namespace

std::unique_ptr<TestScene> openLoadingScene(engine::Engine& engine, LanguageType language) {
  auto scene = std::make_unique<PanelsOnly>(engine, language);
  UIManager::Instance().PushUI(PanelType::GameLoading);
  if (auto* panel = UIManager::Instance().GetUI<GameLoadingPanel>(PanelType::GameLoading))
    panel->AddALoadingProcess(0.62f, 0.5f);
  return scene;
}

std::unique_ptr<TestScene> openChapterScene(engine::Engine& engine, LanguageType language) {
  auto scene = std::make_unique<PanelsOnly>(engine, language);
  if (auto* panel = UIManager::Instance().GetUI<GameSceneLoadPanel>(PanelType::GameSceneLoad))
    panel->hooks.run = [] { return GameSceneLoadPanel::Run{.stage = 2, .maxStage = 2}; };
  UIManager::Instance().PushUI(PanelType::GameSceneLoad);
  return scene;
}

std::unique_ptr<TestScene> openDialogScene(engine::Engine& engine, LanguageType language) {
  auto scene = std::make_unique<PanelsOnly>(engine, language);
  UIManager::Instance().PushUI(PanelType::GameLoading, static_cast<int>(LayoutEnum::Normal));
  constexpr int resumeQuestion = 88;
  UIManager::Instance().ShowSureTipWindow(UITexts::Instance().GetUIText(resumeQuestion), {}, {});
  return scene;
}

}  // namespace game
