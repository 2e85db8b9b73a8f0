// Buffs that run skill effects from the buff's source on its owner: at an interval, when another buff reaches a
// stack count, when the buff ends, or when its owner dies.
#pragma once

#include <optional>

#include "entities/buffs/base_buff.h"
#include "framework/tables/arguments.h"

namespace game {

class TriggerBuff : public BaseBuff {
 public:
  void OnCreate() override;
  void UpdateBuff() override;
  void ExecuteEffects() override;

 protected:
  virtual Repeated<int> effects() const = 0;

  BaseEntity* source() const;  // null if it no longer exists
  // Plays the trigger's visual effects and runs the skill effects on the owner.
  void runEffects(BaseEntity* from, const SkillEffectExpansionStruct& ext);
};

struct IntervalTriggerArguments {
  float interval = 0;
  bool isImmediate = false;
  Repeated<int> effects;
  static const engine::Fields& fields();
};

class IntervalTriggerBuff : public TriggerBuff {
 public:
  using Arguments = IntervalTriggerArguments;
  void OnApply() override;
  void UpdateBuff() override;

 private:
  Repeated<int> effects() const override;
  double nextTriggerTick_ = 0;  // game time
};

struct RecycleArguments {
  float interval = 0;
  bool isImmediate = false;
  float radius = 0;
  static const engine::Fields& fields();
};

// Calls the drops near its owner to the hero. The radius is added to the run's RecycleRadius, and stays there when
// the buff ends.
class RecycleBuff final : public IntervalTriggerBuff {
 public:
  using Arguments = RecycleArguments;
  void OnCreate() override;
  void ExecuteEffects() override;

 private:
  ResSkillEffect recycleSE_;
  std::optional<float> radius_;  // the argument of that effect
};

struct StackTriggerArguments {
  int watchedBuff = 0;
  bool endsThen = false;
  int stacks = 0;
  Repeated<int> effects;
  static const engine::Fields& fields();
};

// Triggers when the watched buff has exactly that many stacks, and again each time that many more have been added.
class StackTriggerBuff final : public TriggerBuff {
 public:
  using Arguments = StackTriggerArguments;
  void OnApply() override;
  void UpdateBuff() override;

 private:
  Repeated<int> effects() const override;

  int nextTriggerStack_ = 0;
};

struct EndTriggerArguments {
  Repeated<int> effects;
  static const engine::Fields& fields();
};

// Triggers when the buff ends.
class EndTriggerBuff final : public TriggerBuff {
 public:
  using Arguments = EndTriggerArguments;
  void OnDestroy() override;

 private:
  Repeated<int> effects() const override;
};

// Plays its trigger VFX when the owner dies. It runs no skill effects.
class SubjectEndTriggerBuff final : public BaseBuff {
 public:
  void UpdateBuff() override;
};

}  // namespace game
