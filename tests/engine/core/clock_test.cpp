/*
 * Checks that frame times are clamped and added up, that a stepped clock derives the time of day
 * from its frames, and that the real clock takes it from the system.
 */
#include "engine/core/clock.h"

#include <gtest/gtest.h>

#include <chrono>
#include <cstdlib>
#include <ctime>
#include <thread>

namespace engine {
namespace {

TEST(Clock, FrameTimeIsClamped) {
  SteppedClock clock(0.125);
  EXPECT_EQ(clock.beginFrame(), 0.125f);
  clock.setStep(60);
  EXPECT_EQ(clock.beginFrame(), Clock::longestFrame);
  clock.setStep(-1);
  EXPECT_EQ(clock.beginFrame(), 0);
  // The clamped times are summed: 0.125 + 0.25 + 0, not 60 or -1.
  EXPECT_EQ(clock.elapsed(), 0.375);
  EXPECT_EQ(clock.frame(), 3);
}

TEST(Clock, SteppedWallTimeAdvancesWithTheFrames) {
  SteppedClock clock;
  EXPECT_EQ(clock.wall().local, SteppedClock::firstSecond);
  for (int i = 0; i < 60 * 60; ++i) clock.beginFrame();
  EXPECT_EQ(clock.wall().utc, SteppedClock::firstSecond + 60);

  clock.setWall({5000, 1000});
  for (int i = 0; i < 90; ++i) clock.beginFrame();
  EXPECT_EQ(clock.wall().local, 5001);
  EXPECT_EQ(clock.wall().utc, 1001);
}

TEST(Clock, RealClockHasFixedStepsButTheRealTimeOfDay) {
  // POSIX reverses the sign, so -5:30 means 5:30 ahead of UTC.
  setenv("TZ", "Test-5:30", 1);  // east of Greenwich
  tzset();
  RealClock clock;
  std::this_thread::sleep_for(std::chrono::milliseconds(20));
  EXPECT_EQ(clock.beginFrame(), SteppedClock().beginFrame());
  // Ten seconds' worth of frames would break the tolerance of one second if they moved the wall
  // time.
  for (int i = 0; i < 600; ++i) clock.beginFrame();
  const WallTime wall = clock.wall();
  EXPECT_NEAR(static_cast<double>(wall.utc), static_cast<double>(std::time(nullptr)), 1);
  EXPECT_EQ(wall.local - wall.utc, 5 * 3600 + 30 * 60);
  unsetenv("TZ");
  tzset();
}

}  // namespace
}  // namespace engine
