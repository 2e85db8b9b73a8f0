#include <gtest/gtest.h>

#include "app/scenes/test_scene.h"
#include "engine/core/allocations.h"
#include "engine/core/log.h"
#include "engine/engine.h"

namespace game {
namespace {

// Every rig, animation, effect and room piece is used once, and the log names any that is missing.
TEST(RigsScene, HasAllThatItShows) {
  engine::LogRecorder log{engine::LogLevel::Warning};
  engine::Engine engine{{.content = CONTENT_FOLDER}};
  const std::unique_ptr<TestScene> scene = openTestScene("rigs", engine);
  engine.hooks.game = [&] { scene->frame(); };
  constexpr int untilAllWereShown = 4800;
  for (int frame = 0; frame < untilAllWereShown; ++frame) {
    engine.frame();
    if (frame % 10 == 0) engine.drawList();
  }
  for (const engine::LogRecorder::Line& line : log.lines()) ADD_FAILURE() << line.text;
}

// Pools and buffers grow until the busiest frame has occurred once.
TEST(RigsScene, ABusyFightAllocatesNothing) {
  engine::Engine engine{{.content = CONTENT_FOLDER}};
  const std::unique_ptr<TestScene> scene = openTestScene("crowd", engine);
  engine.hooks.game = [&] { scene->frame(); };
  const auto allocationsIn = [&](int frames) {
    const long before = engine::allocations();
    for (int frame = 0; frame < frames; ++frame) {
      engine.frame();
      engine.drawList();
    }
    return engine::allocations() - before;
  };
  allocationsIn(900);
  EXPECT_EQ(allocationsIn(600), 0);
}

}  // namespace
}  // namespace game
