#include "engine/core/clock.h"

#include <algorithm>
#include <cmath>
#include <ctime>

namespace engine {

float Clock::beginFrame() {
  frameTime_ = std::clamp(static_cast<float>(step()), 0.0f, longestFrame);
  elapsed_ += frameTime_;
  ++frame_;
  return frameTime_;
}

WallTime RealClock::wall() const {
  const std::time_t utc = std::time(nullptr);
  std::tm local{};
  localtime_r(&utc, &local);
  return {utc + local.tm_gmtoff, utc};
}

WallTime SteppedClock::wall() const {
  const auto passed = static_cast<std::int64_t>(std::floor(elapsed() - startElapsed_));
  return {start_.local + passed, start_.utc + passed};
}

}  // namespace engine
