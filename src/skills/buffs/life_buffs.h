// How the player gains HP: from his blows, and by and by. How much, the run says (see CommonMisc), so one buff
// without arguments takes up all that his cards bring.
#pragma once

#include "entities/buffs/base_buff.h"

namespace game {

class Lifestealbuff final : public BaseBuff {
 public:
  void OnApply() override;
  void UpdateBuff() override;
  void OnDestroy() override;

 private:
  void apply();
  int value_ = 0;  // percent of the damage that he deals
};

class LifeRegenbuff final : public BaseBuff {
 public:
  void OnApply() override;
  void UpdateBuff() override;

 private:
  double nextRegenTick_ = 0;  // game time
};

}  // namespace game
