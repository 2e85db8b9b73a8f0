// Decides when an emitter fires. It starts cycles at a fixed interval, and each cycle fires waves at another.
// Cycles may overlap. At most one cycle starts in a frame, and each fires at most one wave.
#pragma once

#include <vector>

namespace game {

struct ResEmitter;

class EmitSchedule {
 public:
  explicit EmitSchedule(const ResEmitter& res);

  int advance(float seconds);  // Returns the number of waves that are due.
  void Reset();

 private:
  struct EmitCycleUnit {
    float lifeTick = 0;
    int firedWaves = 0;
  };

  const int emitCycleCount_;
  const float emitCycleInterval_;
  const int emitWaveCountInSingleCycle_;
  const float emitWaveInterval_;

  float lifeTick_ = 0;
  int startedCycles_ = 0;
  std::vector<EmitCycleUnit> emitCycleUnits_;  // the cycles that have waves left
};

}  // namespace game
