/*
 * Simulates machines of different speeds without waiting, by advancing a time variable by the
 * render time.
 */
#include "engine/core/frame_pacer.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace engine {
namespace {

TEST(FramePacer, RunsSixtyStepsASecondUnlessTheMachineIsTooSlow) {
  using namespace std::chrono_literals;
  const struct {
    std::chrono::microseconds renderTime;  // how long it takes to render and show a frame
    int renders, steps;                    // in ten seconds
  } cases[] = {{100us, 600, 600}, {6944us, 600, 600}, {16667us, 600, 600},
               {25ms, 400, 600},  {80ms, 125, 600},   {200ms, 50, 250}};
  for (const auto& machine : cases) {
    SCOPED_TRACE(machine.renderTime.count());
    FramePacer::Time now;
    FramePacer pacer(now);
    int renders = 0, steps = 0;
    for (const FramePacer::Time end = now + 10s; now < end; now += machine.renderTime, ++renders) {
      // A fast machine waits here for the next step, which holds 100us renders to 600 in ten
      // seconds. At 200ms there is no wait, and 50 renders of five steps give 250.
      now = std::max(now, pacer.nextStep());
      steps += pacer.takeSteps(now);
    }
    EXPECT_NEAR(renders, machine.renders, 1);
    EXPECT_NEAR(steps, machine.steps, FramePacer::maxSteps);
  }
}

TEST(FramePacer, DoesNotRaceAfterAStall) {
  FramePacer pacer({});
  const FramePacer::Time later(std::chrono::hours(1));
  EXPECT_EQ(pacer.takeSteps(later), FramePacer::maxSteps);
  // The rest of the missed hour was dropped by the first call, not queued.
  EXPECT_EQ(pacer.takeSteps(later), 0);
  EXPECT_EQ(pacer.takeSteps(pacer.nextStep()), 1);
}

}  // namespace
}  // namespace engine
