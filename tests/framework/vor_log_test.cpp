/*
 * Checks which log channels get through at each output level when the local developer's channel is
 * Vw. Each row writes to that channel, to another one and to the overall one.
 */
#include "framework/vor_log.h"

#include <gtest/gtest.h>

#include "engine/core/log.h"
#include "framework/game_config.h"

namespace game {
namespace {

TEST(VorLog, ADeveloperSeesHisOwnChannelAndTheOverallOne) {
  GameConfig config;
  const struct {
    LogOutPutLevel level;
    bool own, other, overall;
  } cases[] = {{LogOutPutLevel::Local, true, false, true},
               {LogOutPutLevel::All, true, true, true},
               {LogOutPutLevel::None, false, false, false}};
  config.localName = LogName::VW;
  for (const auto& [level, own, other, overall] : cases) {
    config.outPutLevel = level;
    // A new recorder for each row starts from zero, so the error count can be compared with a bool
    // as 0 or 1.
    const engine::LogRecorder log;
    VorLog::Vw.Log("{} cells", 3);
    VorLog::Dkw.LogError("a fault");
    VorLog::Overall().LogImportant("abc");
    EXPECT_EQ(log.contains("3 cells"), own);
    EXPECT_EQ(log.count(engine::LogLevel::Error), other);
    EXPECT_EQ(log.contains("<color=#00EEEE>abc</color>"), overall);
  }
}

}  // namespace
}  // namespace game
