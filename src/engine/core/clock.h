// The source of frame time and wall time. Every frame is one step of fixed length, so the game plays the same on
// every machine; in a window, a FramePacer says when a step is due. RealClock reads the wall time from the system.
// SteppedClock, for headless runs, counts it from a fixed date, so that a run is reproducible. Pauses and slow
// motion are handled by the game's Timer, not here.
#pragma once

#include <cstdint>

namespace engine {

// Seconds since 1970. `local` is in the local time zone and decides when a new day begins in the game.
struct WallTime {
  std::int64_t local = 0;
  std::int64_t utc = 0;
};

class Clock {
 public:
  virtual ~Clock() = default;

  // Begins the next frame and returns its duration, which is at most `longestFrame`.
  float beginFrame();

  float frameTime() const { return frameTime_; }  // in seconds, never scaled
  double elapsed() const { return elapsed_; }     // the sum of all frame times
  std::int64_t frame() const { return frame_; }   // counts from 1
  virtual WallTime wall() const = 0;

  static constexpr double standardStep = 1.0 / 60;
  static constexpr float longestFrame = 0.25f;

 protected:
  virtual double step() const = 0;  // in seconds, unclamped

 private:
  float frameTime_ = 0;
  double elapsed_ = 0;
  std::int64_t frame_ = 0;
};

class RealClock final : public Clock {
 public:
  WallTime wall() const override;

 protected:
  double step() const override { return standardStep; }
};

class SteppedClock final : public Clock {
 public:
  explicit SteppedClock(double seconds = standardStep) : step_(seconds) {}
  WallTime wall() const override;

  void setStep(double seconds) { step_ = seconds; }
  void setWall(WallTime start) { start_ = start, startElapsed_ = elapsed(); }

  // 2026-01-05 12:00:00, a Monday, in a time zone without offset.
  static constexpr std::int64_t firstSecond = 1767614400;

 protected:
  double step() const override { return step_; }

 private:
  double step_;
  WallTime start_{firstSecond, firstSecond};
  double startElapsed_ = 0;
};

}  // namespace engine
