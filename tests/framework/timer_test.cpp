/*
 * Tests the game clock frame by frame: named stops, slow motion, delayed callbacks, the events
 * about them, and the wall clock behind dates and daily resets. A SteppedClock replaces real time,
 * so pass() can play seconds at once with exact results. speed() measures by playing a second
 * itself, and that second counts toward any slow motion under way.
 */
#include "framework/timer.h"

#include <gtest/gtest.h>

#include "framework/event_system.h"

namespace game {
namespace {

class TimerTest : public testing::Test {
 protected:
  // Advances by `seconds` in frames of 0.1 s.
  void pass(double seconds) {
    // Adding 0.5 rounds to the nearest frame; a product slightly below 11 would otherwise be cut
    // to 10 frames.
    for (int frames = static_cast<int>(seconds * 10 + 0.5); frames > 0; --frames) {
      // The clock has to step first, because the timer takes its time from it.
      clock_.beginFrame();
      timer_.Update();
      timer_.advanceCalls();
    }
  }

  // Returns the game time that passes in one second of frame time.
  double speed() {
    const double before = timer_.elapsedTime();
    pass(1);
    return timer_.elapsedTime() - before;
  }

  engine::SteppedClock clock_{0.1};
  EventSystem events_;
  Timer timer_{clock_};
};

TEST_F(TimerTest, TimeIsStoppedUntilTheLastStopIsReleased) {
  timer_.TimeStop("A");
  timer_.TimeStop("B");
  timer_.TimeStop("A");  // A repeated stop under the same name counts once.
  timer_.TimeFlows("A");
  EXPECT_EQ(speed(), 0);
  EXPECT_EQ(timer_.DeltaTime(), 0);
  EXPECT_NEAR(timer_.realElapsedTime(), 1, 1e-6);
  timer_.TimeFlows("B");
  EXPECT_NEAR(speed(), 1, 1e-6);
}

TEST_F(TimerTest, AStopInASlowMotionDoesNotOutliveIt) {
  timer_.TimerSlow(0.3f, 2);
  EXPECT_NEAR(speed(), 0.3, 1e-6);
  timer_.TimeStop("panel");
  // Slow motion runs out in real time: this stopped second is the second of its two.
  EXPECT_EQ(speed(), 0);
  pass(1);  // The slow motion ends while the panel still stops time.
  timer_.TimeFlows("panel");
  EXPECT_NEAR(speed(), 1, 1e-6);
}

TEST_F(TimerTest, ASlowMotionStartedDuringAStopAppliesWhenTimeResumes) {
  timer_.TimeStop("panel");
  timer_.TimerSlow(0.3f, 5);
  EXPECT_EQ(speed(), 0);
  timer_.TimeFlows("panel");
  EXPECT_NEAR(speed(), 0.3, 1e-6);
}

TEST_F(TimerTest, TheEndOfTheFirstSlowMotionRestoresTheSpeed) {
  int over = 0;
  timer_.TimerSlow(0.3f, 1, [&] { over += 1; });
  pass(0.5);
  timer_.TimerSlow(0.5f, 5, [&] { over += 10; });
  // 1.1 s have passed, so the first slow motion is over and the other would last until 5.5 s. The
  // speed is normal again all the same.
  pass(0.6);
  EXPECT_EQ(over, 1);
  EXPECT_NEAR(speed(), 1, 1e-6);
  // Now 7.1 s have passed, and the second callback has run too, though its effect ended early.
  pass(5);
  EXPECT_EQ(over, 11);
}

TEST_F(TimerTest, TheEndOfASlowMotionReleasesTheDefaultStopBeforeItsCallback) {
  timer_.TimeStop("Default");
  // Starts as true, so the test also fails if the callback never runs.
  bool stoppedInCallback = true;
  timer_.TimerSlow(0.3f, 1, [&] { stoppedInCallback = timer_.isStopped(); });
  pass(1.1);
  EXPECT_FALSE(stoppedInCallback);
}

TEST_F(TimerTest, ResettingTheHudDropsTheCallbackOfASlowMotionButNotItsEnd) {
  bool called = false;
  timer_.TimerSlow(0.3f, 1, [&] { called = true; });
  // Reset the HUD as late as possible: in response to the end of the slow motion.
  const auto listener =
      events_.AddListener(EventType::TimeScaleChange, [&](EventArguments) { timer_.calls.cancelAll(); });
  pass(1.1);
  EXPECT_NEAR(speed(), 1, 1e-6);
  EXPECT_FALSE(called);
}

TEST_F(TimerTest, EveryStopReleaseAndSlowMotionIsPosted) {
  int posts = 0;
  const auto listener = events_.AddListener(EventType::TimeScaleChange, [&](EventArguments) { ++posts; });
  timer_.TimeFlows("GBuff");  // Releasing a stop that was never held still posts the event.
  EXPECT_EQ(posts, 1);
  timer_.TimeStop("A");
  timer_.TimeStop("B");
  timer_.TimeFlows("A");
  // Three more posts: releasing A counts although B still stops time.
  EXPECT_EQ(posts, 4);
  timer_.TimerSlow(0.3f, 1);
  EXPECT_EQ(posts, 5);
  pass(1.1);
  EXPECT_EQ(posts, 6);
}

TEST_F(TimerTest, TheSpeedBonusIsForEffectsOnly) {
  // A percentage: 1 + 20 / 100 gives 1.2, but the elapsed time keeps its normal pace.
  timer_.globalBonus = 20;
  EXPECT_FLOAT_EQ(timer_.GetTimeScale(), 1.2f);
  EXPECT_NEAR(speed(), 1, 1e-6);
  timer_.TimeStop("A");
  EXPECT_EQ(timer_.GetTimeScale(), 0);
}

TEST_F(TimerTest, DoesNotDriftOverHours) {
  clock_.setStep(1.0 / 60);
  // Six hours at 60 frames per second are 1296000 steps, enough for small rounding errors to add
  // up.
  for (int frame = 0; frame < 6 * 3600 * 60; ++frame) {
    clock_.beginFrame();
    timer_.Update();
  }
  EXPECT_NEAR(timer_.elapsedTime(), 6 * 3600, 0.01);
}

TEST_F(TimerTest, CountsWholeSecondsOfTheLocalClock) {
  clock_.setWall({1000, 0});
  pass(0.1);
  EXPECT_EQ(timer_.DeltaRealTick(), 0);  // The clock was set back.
  timer_.TimeStop("A");
  std::int64_t grown = 0;
  // Thirty frames of 0.1 s give three whole seconds, spread over single frames. The stop above
  // doesn't hold them back.
  for (int frame = 0; frame < 30; ++frame) {
    pass(0.1);
    grown += timer_.DeltaRealTick();
  }
  EXPECT_EQ(grown, 3);
  EXPECT_EQ(timer_.RealTick(), 1003);

  // Too large for a signed 32-bit number of seconds.
  constexpr std::int64_t year2100 = 4102444800;
  clock_.setWall({year2100, 0});
  pass(0.1);
  EXPECT_EQ(timer_.RealTick(), year2100);
  EXPECT_EQ(timer_.DeltaRealTick(), year2100 - 1003);
}

TEST_F(TimerTest, TheDailyResetIsAtFourInTheMorning) {
  constexpr std::int64_t midnight = 1767571200;  // 2026-01-05
  // The edges of the day: its first second, the last one before four, four itself, and the last of
  // the day. Even before four, the reset of the same date is returned.
  for (const int secondOfDay : {0, 3 * 3600 + 3599, 4 * 3600, 86399}) {
    clock_.setWall({midnight + secondOfDay, 0});
    EXPECT_EQ(timer_.GetDateString(), "20260105") << secondOfDay;
    EXPECT_EQ(timer_.GetDayStartTick(), midnight + 4 * 3600) << secondOfDay;
  }
}

TEST(GetTimeStr, ShowsHoursWhenThereAreAnyOrWhenAsked) {
  EXPECT_EQ(GetTimeStr(59, false), "00:59");
  EXPECT_EQ(GetTimeStr(61, true), "00:01:01");
  EXPECT_EQ(GetTimeStr(3600, false), "01:00:00");
  // Hours may grow past two digits: 360000 s are 100 hours.
  EXPECT_EQ(GetTimeStr(360000 + 3599, false), "100:59:59");
}

}  // namespace
}  // namespace game
