// How a bar shows HP: how full it is, and the pale trail of what was just lost, which waits a moment and then
// drains. A blow that falls while it drains lengthens it. For the bars above the fighters and for that of a master
// at the top of the screen; whoever owns the bar advances it once a frame.
#pragma once

#include <array>

#include "ui/tweens/tween_list.h"

namespace game {

class BaseSlot;

struct HPBarStruct {
  float MaxHP = 0;
  float CurHP = 0;  // may be below 0
  float Shield = 0;
  float Damage = 0;    // that has led to this; 0: a heal, or another most HP
  float CostTime = 0;  // seconds in which a trail as long as the bar drains
  float waitTime = 0;  // before it begins to
};

class HPBarInput : public BaseUpdateInput {
 public:
  void start(const HPBarStruct& from);
  void Update(float gameTime);

  // In the order of the bar's images: HP, the ground of what is lost, the trail, and ground and length of a
  // shield. Both grounds fill from the right. What lies outside 0..1 is for the images to cut.
  std::array<float, 5> fills() const;
  void show(const BaseSlot& bar) const;

 private:
  bool drains() const { return !Over && Shield_ == 0 && Damage_ > 0 && LostHPNowTime_ < LostHPEndTime_; }

  float MaxHP_ = 0;
  float CurHP_ = 0;
  float Shield_ = 0;
  float Damage_ = 0;  // in the trail, when it was longest
  float LostHPNowTime_ = 0;
  float LostHPEndTime_ = 0;
  float LostHPWaitTime_ = 0;
};

}  // namespace game
