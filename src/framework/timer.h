// The game clock, advanced once per frame before input and game logic. Any code may stop game time under a name
// and release it again; time runs only while no stop is held. Game logic uses DeltaTime(). Code that must keep
// running while the game is paused uses frameTime().
//
// The speed is derived, not stored: 0 while time is stopped, the slow-motion scale during slow motion, else 1.
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/clock.h"
#include "framework/current.h"
#include "framework/delayed_calls.h"

namespace game {

class Timer : public Current<Timer> {
 public:
  explicit Timer(const engine::Clock& clock) : clock_(clock), realTick_(clock.wall().local) {}

  void Update();

  float DeltaTime() const { return clock_.frameTime() * speedScale(); }
  float frameTime() const { return clock_.frameTime(); }
  double elapsedTime() const { return elapsedTime_; }          // in seconds of game time
  double realElapsedTime() const { return realElapsedTime_; }  // in unscaled seconds; never stops
  std::int64_t frame() const { return clock_.frame(); }        // the frame number, for per-frame caches
  std::int64_t RealTick() const { return realTick_; }          // seconds since 1970, in local time
  // The increase of RealTick() in this frame. It is 0 if the clock was set back.
  std::int64_t DeltaRealTick() const { return deltaRealTick_; }

  // Each posts TimeScaleChange, even if nothing changed, so that effects reapply their speed.
  void TimeStop(std::string_view source);
  void TimeFlows(std::string_view source);
  // Starts slow motion for `durationTime` seconds of frame time. Then the scale returns to 1, even if another slow
  // motion has started since, and TimeFlows("Default") and `over` are called.
  void TimerSlow(float targetScale, float durationTime, std::function<void()> over = {});

  bool isStopped() const { return !stopList_.empty(); }
  const std::vector<std::string>& StopList() const { return stopList_; }
  float speedScale() const { return isStopped() ? 0 : slowScale_; }

  // Returns the playback speed of effects. It includes globalBonus, the global speed buff in percent, which the
  // profile sets.
  float GetTimeScale() const { return speedScale() * static_cast<float>(100 + globalBonus) / 100; }
  int globalBonus = 0;

  std::string GetDateString() const;     // 20260105
  std::int64_t GetDayStartTick() const;  // today at 04:00, the daily reset; may be in the future

  // Resetting the HUD cancels these calls, including a slow motion's `over` callback. The call that ends the slow
  // motion is never cancelled.
  DelayedCalls calls;
  void advanceCalls() { calls.advance(DeltaTime(), frameTime()); }

 private:
  const engine::Clock& clock_;
  double elapsedTime_ = 0;
  double realElapsedTime_ = 0;
  std::int64_t realTick_;
  std::int64_t deltaRealTick_ = 0;
  std::vector<std::string> stopList_;
  float slowScale_ = 1;
};

// Returns "05:07", or "01:05:07" if `useHour` is set or the time is at least an hour.
std::string GetTimeStr(int second, bool useHour);

}  // namespace game
