// The reaction of fire on a toxic foe: blasts at an interval hurt all foes around it, and the foe itself.
#pragma once

#include "skills/elements/element_buff.h"

namespace game {

class DeflagrationBuff final : public ElementBuff {
 public:
  void OnCreate() override;
  void OnApply() override;
  void UpdateBuff() override;
  void ExecuteEffects() override;
  // `value` scales the radius again at each call, so the row should not be stackable.
  void SetValue(float value, float stacks) override;

 private:
  TickSchedule blasts_;
  float size_ = 0;
  float damage_ = 0;
};

}  // namespace game
