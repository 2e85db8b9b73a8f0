// The reaction of earth on an electrified foe. Each application hurts it once. While the buff lasts, the foe takes
// more damage, and it is petrified at an interval, for a time that depends on its rank.
#pragma once

#include "skills/elements/element_buff.h"

namespace game {

class StoneBuff final : public ElementBuff {
 public:
  void OnApply() override;
  void UpdateBuff() override;
  void ExecuteEffects() override;  // starts a phase of petrification
  void OnDestroy() override;
  void SetValue(float value, float) override { value_ = value; }

 private:
  float phaseSeconds() const;
  void updatePhase();
  void endPhase();

  float value_ = 0;
  bool applied_ = false;  // the latest application has made its hit
  double nextPhaseTick_ = 0;
  double stoneEndTick_ = 0;
  bool onStone_ = false;
  int vfxID_ = -1;  // the effect that starts the phase, and then the loop that follows it
};

}  // namespace game
