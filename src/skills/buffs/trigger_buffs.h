// Buffs that run skill effects, from whoever brought the buff on whoever has it: every few seconds, when another
// buff has added up, when the buff ends, or when its owner dies. Their last arguments are the effects.
#pragma once

#include "entities/buffs/base_buff.h"

namespace game {

class TriggerBuff : public BaseBuff {
 public:
  void ExecuteEffects() override;

 protected:
  explicit TriggerBuff(std::size_t firstEffect) : firstEffect_(firstEffect) {}

 private:
  const std::size_t firstEffect_;  // among the arguments
};

// [seconds, 1: also when it is applied, effects]
class IntervalTriggerBuff : public TriggerBuff {
 public:
  IntervalTriggerBuff() : TriggerBuff(2) {}
  void OnApply() override;
  void UpdateBuff() override;

 private:
  double nextTriggerTick_ = 0;  // game time
};

// [another buff, 1: ends then, so many stacks, effects] Only exactly so many count, and as many more each time.
class StackTriggerBuff final : public TriggerBuff {
 public:
  StackTriggerBuff() : TriggerBuff(3) {}
  void OnApply() override;
  void UpdateBuff() override;

 private:
  int nextTriggerStack_ = 0;
};

// [effects]
class EndTriggerBuff final : public TriggerBuff {
 public:
  EndTriggerBuff() : TriggerBuff(0) {}
  void OnDestroy() override;
};

// Only shows its own effects.
class SubjectEndTriggerBuff final : public BaseBuff {
 public:
  void UpdateBuff() override;
};

}  // namespace game
