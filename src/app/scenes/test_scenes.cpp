#include <algorithm>

#include "app/scenes/fight/fight_scene.h"
#include "app/scenes/loading_scene.h"
#include "app/scenes/panel_scene.h"
#include "app/scenes/rigs_scene.h"
#include "app/scenes/test_scene.h"
#include "app/scenes/widget_scene.h"
#include "app/types.h"
#include "engine/engine.h"

namespace game {
namespace {

template <auto open>
std::unique_ptr<TestScene> inAnyLanguage(engine::Engine& engine, LanguageType) {
  return open(engine);
}

}  // namespace

const std::vector<TestSceneKind>& testScenes() {
  static const std::vector<TestSceneKind> all = {
      {"fight", "one room, nine waves of monsters; it plays by itself while you rest", openFightScene},
      {"fight-no-rolls", "the same by itself without rolls", openFightWithoutRolls},
      {"fight-careful", "the same by a hand that rolls out of every warning mark", openCarefulFight},
      {"fight-boxes", "the first of these with the boxes that strike and are struck", openFightWithBoxes},
      {"panel", "texts, a bar, a list and a button on the canvas", inAnyLanguage<openPanelScene>},
      {"rigs", "every puppet with all its movements, and the effects of a fight", inAnyLanguage<openRigsScene>},
      {"crowd", "25 puppets in a busy fight, for measuring", inAnyLanguage<openCrowdScene>},
      {"widgets", "every widget in every state", openWidgetScene},
      {"loading", "the loading bar at two thirds", openLoadingScene},
      {"chapter", "a chapter's card", openChapterScene},
      {"dialog", "a question to the player", openDialogScene},
  };
  return all;
}

std::unique_ptr<TestScene> openTestScene(std::string_view name, engine::Engine& engine, LanguageType language) {
  const auto kind = std::ranges::find(testScenes(), name, &TestSceneKind::name);
  if (kind == testScenes().end()) return nullptr;
  addGameTypes(engine.types);
  return kind->open(engine, language);
}

}  // namespace game
