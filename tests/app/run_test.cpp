#include "app/run.h"

#include <gmock/gmock.h>

#include "engine/core/log.h"
#include "engine/files/files.h"

namespace game {
namespace {

class RunTest : public testing::Test {
 protected:
  // Returns the message with which the program fails.
  static std::string failureOf(const Options& options) {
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
  options.frames = 1;
  options.shotFrame = 2;
  EXPECT_THAT(failureOf(options), testing::HasSubstr("the run ended with frame 1"));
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
