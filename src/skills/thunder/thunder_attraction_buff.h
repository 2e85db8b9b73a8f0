// What a thunder field leaves on an enemy: a circle follows it, and then a second strike lands wherever it is,
// even if it has died. That strike leaves no attraction. The hero's thunder field core gives it its values when
// the buff is created; without that core, the buff ends without a strike.
#pragma once

#include "entities/buffs/base_buff.h"
#include "skills/thunder/thunder_field_core.h"

namespace game {

class ThunderAttractionBuff final : public BaseBuff {
 public:
  void OnCreate() override;
  void UpdateBuff() override;
  void ExecuteEffects() override;
  void OnClear() override { removeCircle(); }
  void OnDestroy() override;

 private:
  void removeCircle();

  ThunderStrike strike_;
  float delay_ = 0;  // seconds left
  int vfxID_ = -1;
};

}  // namespace game
