#include "app/scenes/panel_scene.h"
#include "app/scenes/test_scene.h"

namespace game {

const std::vector<TestSceneKind>& testScenes() {
  static const std::vector<TestSceneKind> all = {
      {"panel", "texts, a bar, a list and a button on the canvas", openPanelScene},
  };
  return all;
}

const TestSceneKind* findTestScene(std::string_view name) {
  for (const TestSceneKind& kind : testScenes())
    if (kind.name == name) return &kind;
  return nullptr;
}

}  // namespace game
