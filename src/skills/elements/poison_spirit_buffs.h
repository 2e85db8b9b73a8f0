// The reaction of poison on a parasitized foe: spirits fly out of it and home in on other foes.
#pragma once

#include "skills/elements/element_buff.h"

namespace game {

// Releases the spirits each time that it is given its strength.
class PoisonSpiritBuff final : public ElementBuff {
 public:
  void ExecuteEffects() override;
  void SetValue(float value, float) override;

 private:
  void release(float angle, const BaseActor& target) const;

  float value_ = 0;
};

// What a spirit leaves on the foe that it hits: it lowers the foe's damage, and adds stacks of the toxic status.
class PSReduceBuff final : public ElementBuff {
 public:
  void OnApply() override;
  void OnDestroy() override;
};

}  // namespace game
