/*
 * Counts the waves due in a frame with two levels of clocks: the schedule's clock starts cycles,
 * and each open cycle's own clock fires its waves. A cycle leaves the list with its last wave.
 */
#include "combat/emitters/emit_schedule.h"

#include "entities/to_int.h"
#include "framework/tables/rows/objects/object_tables.h"

namespace game {

EmitSchedule::EmitSchedule(const ResEmitter& res)
    : emitCycleCount_(truncated(res.continueEmitParams[0])),
      emitCycleInterval_(res.continueEmitParams[1]),
      emitWaveCountInSingleCycle_(truncated(res.continueEmitParams[2])),
      emitWaveInterval_(res.continueEmitParams[3]) {}

int EmitSchedule::advance(float seconds) {
  lifeTick_ += seconds;
  if (startedCycles_ < emitCycleCount_ && lifeTick_ >= emitCycleInterval_ * static_cast<float>(startedCycles_)) {
    ++startedCycles_;
    if (emitWaveCountInSingleCycle_ > 0) emitCycleUnits_.emplace_back();
  }

  int due = 0;
  for (EmitCycleUnit& cycle : emitCycleUnits_) {
    cycle.lifeTick += seconds;
    // At an interval of 0.5, waves fall due at 0, 0.5 and 1 second. A long frame delays waves but
    // loses none, because firedWaves counts only those that were fired.
    if (cycle.lifeTick < emitWaveInterval_ * static_cast<float>(cycle.firedWaves)) continue;
    ++cycle.firedWaves;
    ++due;
  }
  std::erase_if(emitCycleUnits_,
                [this](const EmitCycleUnit& cycle) { return cycle.firedWaves == emitWaveCountInSingleCycle_; });
  return due;
}

void EmitSchedule::Reset() {
  lifeTick_ = 0;
  startedCycles_ = 0;
  emitCycleUnits_.clear();
}

}  // namespace game
