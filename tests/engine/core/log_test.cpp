/*
 * Checks where log lines go and which are dropped. Recorders nest: the newest one receives the
 * lines, and when its scope ends the one before it takes over again.
 */
#include "engine/core/log.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

namespace engine {
namespace {

struct Counted {
  static inline int formatted = 0;
};

}  // namespace
}  // namespace engine

template <>
struct fmt::formatter<engine::Counted> : fmt::formatter<int> {
  template <class Context>
  auto format(engine::Counted, Context& context) const {
    // Formatting has a visible side effect, so a count of zero proves that a dropped line was not
    // even formatted.
    return fmt::formatter<int>::format(++engine::Counted::formatted, context);
  }
};

namespace engine {
namespace {

TEST(Log, TheNewestRecorderGetsLinesAtOrAboveItsLevel) {
  LogRecorder outer(LogLevel::Warning);
  {
    LogRecorder inner(LogLevel::Debug);
    logDebug("room {}", 7);
    EXPECT_TRUE(inner.contains("room 7"));
  }
  logInfo("{}", Counted{});
  EXPECT_EQ(Counted::formatted, 0);
  logWarning("no {}", "sound");
  logError("lost");
  // The warning and the error; the debug line went to `inner` and the info line was below the
  // level.
  EXPECT_EQ(outer.lines().size(), 2u);
  EXPECT_EQ(outer.count(LogLevel::Warning), 1);
  EXPECT_FALSE(outer.contains("room"));
}

TEST(Log, WithoutARecorderLinesGoToTheErrorStream) {
  testing::internal::CaptureStderr();
  setLogLevel(LogLevel::Warning);
  logInfo("quiet");
  logError("loud {}", 1);
  // The level outlasts this test, so it is put back.
  setLogLevel(LogLevel::Info);
  EXPECT_EQ(testing::internal::GetCapturedStderr(), "error: loud 1\n");
}

}  // namespace
}  // namespace engine
