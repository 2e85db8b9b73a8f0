// The reaction of wood on a heavy foe: a growth pool is summoned under it, and gives thorns to all foes inside.
#pragma once

#include "skills/elements/element_buff.h"

namespace game {

// The pool's own buff. It sets the pool's lifetime, and hands out thorns at an interval.
class GrowthBuff final : public ElementBuff {
 public:
  void OnCreate() override;
  void OnApply() override;
  void UpdateBuff() override;

 private:
  TickSchedule waves_;
  float size_ = 0;
  float value_ = 0;
};

// Slows, and hurts once for each application.
class ThornBuff final : public ElementBuff {
 public:
  void OnApply() override;
  void UpdateBuff() override;
  void OnDestroy() override;
  void SetValue(float value, float) override { value_ = value; }

 private:
  float value_ = 0;
  bool applied_ = false;  // the latest application has made its hit
};

}  // namespace game
