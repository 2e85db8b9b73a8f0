#include <gtest/gtest.h>

#include "app/scenes/test_scene.h"
#include "engine/core/log.h"
#include "engine/engine.h"

namespace game {
namespace {

// The draws come from the card drop, the chest, the lantern and the Tinker.
TEST(InteractablesSceneTest, AutoBattleUsesEverythingButTheCrateTheVentAndTheMarker) {
  const engine::LogRecorder log(engine::LogLevel::Error);
  engine::Engine engine({.content = CONTENT_FOLDER, .seed = 1});
  const auto scene = openTestScene("interactables", engine);
  engine.hooks.game = [&] { scene->frame(); };
  for (int frame = 0; frame < 60 * 60 && scene->report().empty(); ++frame) engine.frame();
  EXPECT_EQ(scene->report(), R"({"used":[1,2,4,5,6,7,8,9,10,11,12],"draws":4})");
  for (const auto& line : log.lines()) ADD_FAILURE() << line.text;
}

}  // namespace
}  // namespace game
