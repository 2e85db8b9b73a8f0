/*
 * Runs the "widgets" scene to check that an interface at rest costs no layout, build or
 * allocation, and that a touch on the language switch changes a label's text. The fixture opens
 * the scene and hooks it into the engine's frames, which the tests then step themselves.
 */
#include <gtest/gtest.h>

#include "app/scenes/test_scene.h"
#include "engine/canvas/screen_point.h"
#include "engine/canvas/text/label.h"
#include "engine/core/allocations.h"
#include "engine/core/log.h"
#include "engine/engine.h"
#include "engine/input/script.h"

namespace game {
namespace {

struct WidgetSceneTest : testing::Test {
  engine::LogRecorder log{engine::LogLevel::Warning};
  engine::Engine engine{{.content = CONTENT_FOLDER, .height = 5000}};  // tall enough to show the whole list
  std::unique_ptr<TestScene> scene = openTestScene("widgets", engine);

  WidgetSceneTest() {
    engine.hooks.game = [this] { scene->frame(); };
  }
  void run(int frames) {
    for (int i = 0; i < frames; ++i) engine.frame();
  }
};

TEST_F(WidgetSceneTest, AtRestNothingIsLaidOutBuiltOrAllocated) {
  run(60);  // Let the opening animations finish.
  // Draws once before the counters are read, so that the work of the first draw is not counted.
  engine.drawList();
  const auto* layer = engine.scene.find("Widgets")->getInParents<engine::CanvasLayer>();
  const int layouts = layer->layouts(), builds = layer->builds();
  const long allocated = engine::allocations();
  for (int frame = 0; frame < 600; ++frame) {
    engine.frame();
    engine.drawList();
  }
  // This check comes first, so nothing that the other checks allocate can be counted.
  EXPECT_EQ(engine::allocations(), allocated);
  EXPECT_EQ(layer->layouts(), layouts);
  EXPECT_EQ(layer->builds(), builds);
  EXPECT_TRUE(log.lines().empty()) << log.lines().front().text;
}

TEST_F(WidgetSceneTest, ATouchOnTheSwitchChangesTheLanguage) {
  run(20);  // A button that has just appeared ignores touches.
  const engine::Object& root = *engine.scene.find("Widgets");
  const auto* words = root.child("Groups/Rows/List/Rows/RowNormal/Words")->get<engine::Label>();
  // A copy, because the label's text changes before the two are compared.
  const std::string before = words->text();
  engine::InputScript script;
  script.press(engine::screenPoint(engine.canvas, *root.child("Groups/Head/Language"))).wait(3).release();
  while (!script.finished()) {
    script.play(engine.input);
    engine.frame();
  }
  EXPECT_EQ(before, "攻击力");
  EXPECT_EQ(words->text(), "Attack");
}

}  // namespace
}  // namespace game
