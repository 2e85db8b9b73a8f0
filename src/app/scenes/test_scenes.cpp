#include "app/scenes/loading_scene.h"
#include "app/scenes/panel_scene.h"
#include "app/scenes/puppets_scene.h"
#include "app/scenes/test_scene.h"
#include "app/scenes/widget_scene.h"

namespace game {

template <auto open, LanguageType language>
static std::unique_ptr<TestScene> inLanguage(engine::Engine& engine) {
  return open(engine, language);
}

const std::vector<TestSceneKind>& testScenes() {
  static const std::vector<TestSceneKind> all = {
      {"panel", "texts, a bar, a list and a button on the canvas", openPanelScene},
      {"puppets", "every puppet with all its movements, and the effects of a fight", openPuppetsScene},
      {"crowd", "25 puppets in a busy fight, for measuring", openCrowdScene},
      {"widgets", "every widget in every state", inLanguage<openWidgetScene, LanguageType::SimpleChinese>},
      {"widgets_en", "the same in English", inLanguage<openWidgetScene, LanguageType::English>},
      {"loading", "the loading bar at two thirds", inLanguage<openLoadingScene, LanguageType::SimpleChinese>},
      {"loading_en", "the same in English", inLanguage<openLoadingScene, LanguageType::English>},
      {"chapter", "a chapter's card", inLanguage<openChapterScene, LanguageType::SimpleChinese>},
      {"chapter_en", "the same in English", inLanguage<openChapterScene, LanguageType::English>},
      {"dialog", "a question to the player", inLanguage<openDialogScene, LanguageType::SimpleChinese>},
      {"dialog_en", "the same in English", inLanguage<openDialogScene, LanguageType::English>},
  };
  return all;
}

const TestSceneKind* findTestScene(std::string_view name) {
  for (const TestSceneKind& kind : testScenes())
    if (kind.name == name) return &kind;
  return nullptr;
}

}  // namespace game
