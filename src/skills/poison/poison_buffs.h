// Interval buffs that give their effects a value of one of the hero's poison cores, read anew at each trigger.
// Their arguments are those of IntervalTriggerBuff.
#pragma once

#include "skills/buffs/trigger_buffs.h"

namespace game {

// Runs its effects from the hero on its owner, with the damage of the PoisonCore. Without that core, the effects'
// own rows hold.
class PoisonHurtBuff final : public IntervalTriggerBuff {
 public:
  void ExecuteEffects() override;
};

// Runs the effects of a fog, with the size of the PoisonZoneCore. Without that core it does nothing.
class PoisonFogBuff final : public IntervalTriggerBuff {
 public:
  void ExecuteEffects() override;
};

}  // namespace game
