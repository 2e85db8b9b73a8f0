/*
 * Advances game time and real time side by side and derives calendar values from the local wall
 * clock. Stopping, releasing and slowing time only change the list of stops and the slow-motion
 * scale, from which the speed is computed on demand, and then post an event. Update() doesn't run
 * the delayed calls; advanceCalls() must be called for that, or a slow motion never ends.
 */
#include "framework/timer.h"

#include <fmt/format.h>

#include <algorithm>
#include <chrono>

#include "framework/event_system.h"

namespace game {
namespace {

void postTimeScaleChange() { EventSystem::Instance().PostEvent(EventType::TimeScaleChange); }

// Returns the calendar day of a timestamp that is already in local time.
std::chrono::sys_days dayOf(std::int64_t localSeconds) {
  // Local seconds are treated as if they were UTC, so rounding down to whole days lands on local
  // midnight without any time zone conversion.
  return std::chrono::floor<std::chrono::days>(std::chrono::sys_seconds(std::chrono::seconds(localSeconds)));
}

}  // namespace

void Timer::Update() {
  realElapsedTime_ += frameTime();
  elapsedTime_ += DeltaTime();
  const std::int64_t now = clock_.wall().local;
  deltaRealTick_ = std::max<std::int64_t>(now - realTick_, 0);
  realTick_ = now;
}

void Timer::TimeStop(std::string_view source) {
  // A source holds at most one stop, however often it asks, so a single TimeFlows() releases it.
  if (std::ranges::find(stopList_, source) == stopList_.end()) stopList_.emplace_back(source);
  postTimeScaleChange();
}

void Timer::TimeFlows(std::string_view source) {
  std::erase(stopList_, source);
  postTimeScaleChange();
}

void Timer::TimerSlow(float targetScale, float durationTime, std::function<void()> over) {
  slowScale_ = targetScale;
  postTimeScaleChange();
  const auto end = [this] {
    slowScale_ = 1;
    TimeFlows("Default");
  };
  // Counted in frame time, because game time is itself slowed: at a scale of 0.5 the effect would
  // last twice as long, and at 0 it would never end.
  calls.after(durationTime, TimeBase::Frame, end, OnCancel::Keep);
  if (over) calls.after(durationTime, TimeBase::Frame, std::move(over));
}

std::string Timer::GetDateString() const {
  const std::chrono::year_month_day date(dayOf(clock_.wall().local));
  return fmt::format("{}{:02}{:02}", static_cast<int>(date.year()), static_cast<unsigned>(date.month()),
                     static_cast<unsigned>(date.day()));
}

std::int64_t Timer::GetDayStartTick() const {
  // At 02:00 this returns 04:00 of the same day, two hours ahead.
  const std::chrono::sys_seconds dayStart = dayOf(clock_.wall().local) + std::chrono::hours(4);
  return dayStart.time_since_epoch().count();
}

std::string GetTimeStr(int second, bool useHour) {
  const int hours = second / 3600;
  // 3907 seconds are 65 minutes and 7 seconds. The minutes wrap to 5, giving "05:07", and the full
  // hour goes in front.
  const std::string rest = fmt::format("{:02}:{:02}", second / 60 % 60, second % 60);
  return hours > 0 || useHour ? fmt::format("{:02}:{}", hours, rest) : rest;
}

}  // namespace game
