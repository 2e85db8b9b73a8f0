// Buffs that run skill effects from the buff's source on its owner: at an interval, when another buff reaches a
// stack count, when the buff ends, or when its owner dies. Their last arguments are the skill effect ids.
#pragma once

#include "entities/buffs/base_buff.h"

namespace game {

class TriggerBuff : public BaseBuff {
 public:
  void OnCreate() override;
  void UpdateBuff() override;
  void ExecuteEffects() override;

 protected:
  explicit TriggerBuff(std::size_t firstEffect) : firstEffect_(firstEffect) {}

  BaseEntity* source() const;  // null if it no longer exists
  // Plays the trigger's visual effects and runs the skill effects on the owner.
  void runEffects(BaseEntity* from, const SkillEffectExpansionStruct& ext);

 private:
  const std::size_t firstEffect_;  // index of the first effect id in the arguments
};

// Arguments: [interval in seconds, 1 to also trigger when applied, effects...].
class IntervalTriggerBuff : public TriggerBuff {
 public:
  IntervalTriggerBuff() : TriggerBuff(2) {}
  void OnApply() override;
  void UpdateBuff() override;

 private:
  double nextTriggerTick_ = 0;  // game time
};

// Calls the drops near its owner to the hero. Arguments: [interval in seconds, 1 to also call when applied,
// radius]. The radius is added to the run's RecycleRadius, and stays there when the buff ends.
class RecycleBuff final : public IntervalTriggerBuff {
 public:
  void OnCreate() override;
  void ExecuteEffects() override;

 private:
  ResSkillEffect recycleSE_;
};

// Arguments: [watched buff, 1 to end after triggering, stack count, effects...]. It triggers only at exactly that
// count, and again each time that many more stacks have been added.
class StackTriggerBuff final : public TriggerBuff {
 public:
  StackTriggerBuff() : TriggerBuff(3) {}
  void OnApply() override;
  void UpdateBuff() override;

 private:
  int nextTriggerStack_ = 0;
};

// Triggers when the buff ends. Arguments: [effects...].
class EndTriggerBuff final : public TriggerBuff {
 public:
  EndTriggerBuff() : TriggerBuff(0) {}
  void OnDestroy() override;
};

// Plays its trigger VFX when the owner dies. It runs no skill effects.
class SubjectEndTriggerBuff final : public BaseBuff {
 public:
  void UpdateBuff() override;
};

}  // namespace game
