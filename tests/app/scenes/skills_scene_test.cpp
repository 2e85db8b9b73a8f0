/*
 * Opens the "skills" scene with a list of names, runs it for at most 600 frames until it reports,
 * and checks that a wrong name is refused with a list of valid ones.
 */
#include <gmock/gmock.h>

#include <stdexcept>

#include "app/scenes/test_scene.h"
#include "engine/core/log.h"
#include "engine/engine.h"

namespace game {
namespace {

TEST(SkillsSceneTest, ShowsWhatItIsAskedForAndReportsTheDamage) {
  const engine::LogRecorder log(engine::LogLevel::Error);
  engine::Engine engine({.content = CONTENT_FOLDER, .seed = 1});
  const auto scene = openTestScene("skills", engine, {.show = "coal_rain+,lightning_rod,stone"});
  engine.hooks.game = [&] { scene->frame(); };
  for (int frame = 0; frame < 10 * 60 && scene->report().empty(); ++frame) engine.frame();
  // Four digits without a leading zero mean a damage of at least 1000.
  EXPECT_THAT(scene->report(), testing::ContainsRegex(R"(,stone":[1-9][0-9]{3})"));
  for (const auto& line : log.lines()) ADD_FAILURE() << line.text;
}

TEST(SkillsSceneTest, AWrongNameListsTheRightOnes) {
  engine::Engine engine({.content = CONTENT_FOLDER});
  // The spaces around the names make sure that both forms are whole entries, not parts of longer
  // names.
  EXPECT_THAT([&] { openTestScene("skills", engine, {.show = "snow"}); },
              testing::ThrowsMessage<std::runtime_error>(testing::HasSubstr(" flint_spikes flint_spikes+ ")));
}

}  // namespace
}  // namespace game
