// Computes the fills of an HP bar: the current HP, and the pale trail of recent damage, which drains after a short
// delay. A hit during the drain lengthens the trail. It serves the bars above actors and the boss bar at the top
// of the screen. The bar's owner updates it once per frame.
#pragma once

#include <array>

#include "ui/tweens/tween_list.h"

namespace game {

class BaseSlot;

struct HPBarStruct {
  float MaxHP = 0;
  float CurHP = 0;  // may be negative
  float Shield = 0;
  float Damage = 0;    // the damage that caused this change; 0 for a heal or a new max HP
  float CostTime = 0;  // seconds that a trail as long as the whole bar takes to drain
  float waitTime = 0;  // seconds before the trail starts to drain
};

class HPBarInput : public BaseUpdateInput {
 public:
  void start(const HPBarStruct& from);
  void start(const BaseSlot& bar, HPBarStruct from);  // CostTime and waitTime are the bar's floats 0 and 1
  void Update(float gameTime);

  // Returns the fills in the order of the bar's images: HP, background of the lost HP, trail, shield background,
  // shield. Both backgrounds fill from the right. The images clamp values outside 0..1.
  std::array<float, 5> fills() const;
  void show(const BaseSlot& bar) const;

 private:
  bool drains() const { return !Over && Shield_ == 0 && Damage_ > 0 && LostHPNowTime_ < LostHPEndTime_; }

  float MaxHP_ = 0;
  float CurHP_ = 0;
  float Shield_ = 0;
  float Damage_ = 0;  // the damage that the trail showed at its longest
  float LostHPNowTime_ = 0;
  float LostHPEndTime_ = 0;
  float LostHPWaitTime_ = 0;
};

}  // namespace game
