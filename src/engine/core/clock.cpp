#include "engine/core/clock.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <ctime>

namespace engine {
namespace {

double steadySeconds() {
  return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

}  // namespace

float Clock::beginFrame() {
  frameTime_ = std::clamp(static_cast<float>(measureFrame()), 0.0f, longestFrame);
  elapsed_ += frameTime_;
  ++frame_;
  return frameTime_;
}

RealClock::RealClock() : last_(steadySeconds()) {}

double RealClock::measureFrame() {
  const double now = steadySeconds();
  const double passed = now - last_;
  last_ = now;
  return passed;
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
