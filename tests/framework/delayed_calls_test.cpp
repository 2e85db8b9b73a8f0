/*
 * Exercises a queue of callbacks that wait for a number of frames or for game time and are run by
 * advance(). The callbacks may change the queue while it is being run, by adding calls or
 * cancelling them.
 */
#include "framework/delayed_calls.h"

#include <gtest/gtest.h>

#include <string>

namespace game {
namespace {

TEST(DelayedCalls, RunInTheAdvanceAfterTheirDelayExpires) {
  DelayedCalls calls;
  std::string ran;
  calls.after(2, TimeBase::Frame, [&] { ran += "a"; });
  calls.after(0, TimeBase::Frame, [&] { ran += "b"; });
  calls.after(1, TimeBase::Frame, [&] { ran += "c"; });
  // Delay 0 runs in the first advance, 1 in the second and 2 in the third; the fourth finds
  // nothing left.
  for (const char* expected : {"b", "bc", "bca", "bca"}) {
    calls.advance(0, 1);
    EXPECT_EQ(ran, expected);
  }
  EXPECT_EQ(calls.size(), 0u);
}

TEST(DelayedCalls, InGameTimeNeverRunWhileTimeIsStopped) {
  DelayedCalls calls;
  bool ran = false;
  calls.after(1, TimeBase::Game, [&] { ran = true; });
  calls.advance(1, 1);  // The delay expires.
  // Game time moves by 0 here, so even the expired call has to wait.
  for (int frame = 0; frame < 5; ++frame) calls.advance(0, 1);
  EXPECT_FALSE(ran);
  calls.advance(0.1, 1);
  EXPECT_TRUE(ran);
}

TEST(DelayedCalls, CanAddCallsThatRunInTheSameAdvance) {
  DelayedCalls calls;
  int ran = 0;
  std::function<void()> again = [&] {
    if (++ran < 100) calls.after(0, TimeBase::Frame, again);  // The list grows during iteration.
  };
  calls.after(0, TimeBase::Frame, again);
  calls.advance(0, 1);
  EXPECT_EQ(ran, 100);
}

TEST(DelayedCalls, CanCancelLaterCalls) {
  DelayedCalls calls;
  std::string ran;
  calls.after(0, TimeBase::Frame, [&] { ran += "a", calls.cancelAll(); });
  calls.after(0, TimeBase::Frame, [&] { ran += "b"; });
  // OnCancel::Keep lets this call survive cancelAll(), while "b" is dropped.
  calls.after(
      0, TimeBase::Frame, [&] { ran += "c"; }, OnCancel::Keep);
  calls.advance(0, 1);
  EXPECT_EQ(ran, "ac");
}

}  // namespace
}  // namespace game
