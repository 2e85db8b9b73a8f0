// The game's one clock, advanced once a frame before input and game logic. Anybody may stop game time under a
// name and let it flow again; it runs only while no name holds it. Game logic takes its frame time from
// DeltaTime(); what must go on while the game stands still uses frameTime().
//
// The speed is worked out, never remembered: 0 while anything holds time, else the slow motion's, else 1.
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
  explicit Timer(const engine::Clock& clock) : clock_(clock) {}

  void Update();

  float DeltaTime() const { return clock_.frameTime() * speedScale(); }
  float frameTime() const { return clock_.frameTime(); }
  double elapsedTime() const { return elapsedTime_; }          // game seconds
  double realElapsedTime() const { return realElapsedTime_; }  // frame seconds, never stopped
  std::int64_t frame() const { return clock_.frame(); }        // the stamp for what is looked up once a frame
  int RealTick() const { return realTick_; }                   // whole seconds since 1970 on the local clock
  int DeltaRealTick() const { return deltaRealTick_; }         // by how many it grew in this frame

  // Each posts TimeScaleChange, also when nothing changed: effects apply their speeds again.
  void TimeStop(std::string_view source);
  void TimeFlows(std::string_view source);
  // Slow motion for so many seconds of frame time; then the speed is 1 again, also when a second slow motion began
  // meanwhile, TimeFlows("Default") runs, and `over`.
  void TimerSlow(float targetScale, float durationTime, std::function<void()> over = {});

  bool isStopped() const { return !stopList_.empty(); }
  const std::vector<std::string>& StopList() const { return stopList_; }
  float speedScale() const { return isStopped() ? 0 : slowScale_; }

  // The playback speed of effects: with the bonus of the global speed buff, in percent, which the profile sets.
  float GetTimeScale() const { return speedScale() * static_cast<float>(100 + globalBonus) / 100; }
  int globalBonus = 0;

  std::string GetDateString() const;  // 20260105
  int GetDayStartTick() const;        // today at 04:00, when the game's day turns; it may lie ahead

  // Whoever resets the HUD cancels the calls, and a slow motion's `over` with them, but never the slow
  // motion's end.
  DelayedCalls calls;
  void advanceCalls() { calls.advance(DeltaTime(), frameTime()); }

 private:
  const engine::Clock& clock_;
  double elapsedTime_ = 0;
  double realElapsedTime_ = 0;
  int realTick_ = 0;
  int deltaRealTick_ = 0;
  std::vector<std::string> stopList_;
  float slowScale_ = 1;
};

// "05:07", or "01:05:07" with hours; hours appear by themselves when there are any.
std::string GetTimeStr(int second, bool useHour);

}  // namespace game
