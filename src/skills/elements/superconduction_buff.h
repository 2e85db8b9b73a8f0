// The reaction of thunder on a burning foe: one hit, in the buff's first update. So its row needs a lifetime.
#pragma once

#include "skills/elements/element_buff.h"

namespace game {

class SuperconductionBuff final : public ElementBuff {
 public:
  void UpdateBuff() override;
  void ExecuteEffects() override;
  void SetValue(float value, float) override { damage_ = value; }

 private:
  float damage_ = 0;
  bool applied_ = false;
};

}  // namespace game
