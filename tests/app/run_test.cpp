/*
 * These tests call run() with ready-made options and check its exit code together with what it
 * prints or writes. failureOf covers the failing cases by capturing stderr, while the last test
 * expects success and reads the file of events. Files go to a temporary folder that lasts as long
 * as one test.
 */
#include "app/run.h"

#include <gmock/gmock.h>

#include <cstdlib>
#include <map>
#include <optional>

#include "engine/core/log.h"
#include "engine/files/files.h"

namespace game {
namespace {

class RunTest : public testing::Test {
 protected:
  // Returns the message with which the program fails.
  static std::string failureOf(const Options& options) {
    // The capture must start before run() and end after it, or the message would go past the test.
    // The exit code is checked here, so callers just compare the text.
    testing::internal::CaptureStderr();
    const int exitCode = run(options);
    std::string message = testing::internal::GetCapturedStderr();
    EXPECT_EQ(exitCode, 1);
    return message;
  }

  const engine::LogRecorder quiet;
  const engine::TemporaryFolder folder;
};

TEST_F(RunTest, AScreenshotThatIsNotWrittenIsAnError) {
  Options options;
  options.width = options.height = 64;
  options.shotFrame = 1;
  options.shotFile = folder.path() / "missing" / "shot.png";
  EXPECT_THAT(failureOf(options), testing::HasSubstr(options.shotFile.string()));
  // The run now ends with frame 1, before the shot that is due at frame 2.
  options.frames = 1;
  options.shotFrame = 2;
  EXPECT_THAT(failureOf(options), testing::HasSubstr("the run ended with frame 1"));
}

TEST_F(RunTest, ACommandWithoutItsToolIsAnError) {
  Options options;
  options.headless = true;
  options.frames = 1;
  options.commands = {"exportHighWallData"};
  EXPECT_THAT(failureOf(options), testing::HasSubstr("--do needs --scene"));
}

TEST_F(RunTest, WithoutADisplayItEndsWithAMessage) {
  const std::map<const char*, const char*> wanted = {{"DISPLAY", nullptr},
                                                     {"WAYLAND_DISPLAY", nullptr},
                                                     {"SDL_VIDEODRIVER", "x11"},
                                                     {"SDL_AUDIODRIVER", "dummy"}};
  const auto set = [](const char* name, const char* value) { value ? setenv(name, value, 1) : unsetenv(name); };
  // Keeps copies, because the text behind getenv may change once setenv is called. The keys are
  // compared as pointers, which works because they all come from wanted.
  std::map<const char*, std::optional<std::string>> before;
  for (const auto& [name, value] : wanted) {
    if (const char* old = std::getenv(name)) before[name] = old;
    set(name, value);
  }
  Options options;
  options.scene = "panel";
  EXPECT_THAT(failureOf(options), testing::HasSubstr("needs a display and OpenGL 3.3"));
  // A variable that wasn't set before has no value here and is unset again. Without this, later
  // tests in the same process would inherit the changed environment.
  for (const auto& [name, value] : wanted) set(name, before[name] ? before[name]->c_str() : nullptr);
}

TEST_F(RunTest, ASceneWritesItsEvents) {
  Options options;
  options.headless = true;
  options.frames = 340;
  options.scene = "fight";
  options.events = folder.path() / "events";
  EXPECT_EQ(run(options), 0);
  EXPECT_THAT(engine::readFile(options.events).value_or(""), testing::HasSubstr("D_StageStart"));
}

}  // namespace
}  // namespace game
