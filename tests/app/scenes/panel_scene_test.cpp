/*
 * Plays a touch on the button of the "panel" scene and checks that "Greeted" turns active only
 * some frames after the script has finished. The objects are looked up after a first frame, and
 * the script then advances one step before each engine frame.
 */
#include <gtest/gtest.h>

#include "app/scenes/test_scene.h"
#include "engine/canvas/screen_point.h"
#include "engine/core/log.h"
#include "engine/engine.h"
#include "engine/input/script.h"

namespace game {
namespace {

TEST(PanelScene, ATouchPressesTheButtonAndAClipEventChangesThePanel) {
  engine::LogRecorder log(engine::LogLevel::Warning);
  engine::Engine engine({.content = CONTENT_FOLDER});
  const auto scene = openTestScene("panel", engine);
  engine.frame();
  const engine::Object* sheet = engine.scene.find("Sheet");
  ASSERT_TRUE(sheet);
  const engine::Object* greeted = sheet->child("Greeted");
  ASSERT_TRUE(greeted && !greeted->active());

  engine::InputScript script;
  script.press(engine::screenPoint(engine.canvas, *sheet->child("Button"))).wait(3).release();
  while (!script.finished()) {
    script.play(engine.input);
    engine.frame();
  }
  EXPECT_FALSE(greeted->active()) << "the clip's event comes at 0.15 s";
  // Ten frames at 60 per second last about 0.17 s, just past the event's time.
  for (int i = 0; i < 10; ++i) engine.frame();
  EXPECT_TRUE(greeted->active());
  EXPECT_TRUE(log.lines().empty()) << log.lines().front().text;
}

}  // namespace
}  // namespace game
