#include <gtest/gtest.h>

#include "app/scenes/test_scene.h"
#include "engine/core/log.h"
#include "engine/engine.h"

namespace game {
namespace {

// Every puppet, movement, effect and piece of the room comes up once, and the log names what is missing.
TEST(PuppetsScene, HasAllThatItShows) {
  engine::LogRecorder log{engine::LogLevel::Warning};
  engine::Engine engine{{.content = CONTENT_FOLDER}};
  const std::unique_ptr<TestScene> scene = openTestScene("puppets", engine);
  engine.hooks.game = [&] { scene->frame(); };
  constexpr int untilEverybodyWasThere = 3000;
  for (int frame = 0; frame < untilEverybodyWasThere; ++frame) {
    engine.frame();
    if (frame % 10 == 0) engine.picture();
  }
  for (const engine::LogRecorder::Line& line : log.lines()) ADD_FAILURE() << line.text;
}

}  // namespace
}  // namespace game
