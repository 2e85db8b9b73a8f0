// Buffs that restore the hero's HP: life steal and regeneration. The amounts come from the run's CommonMisc, so
// one buff without arguments covers the bonuses of all cards.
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
  int value_ = 0;  // percentage of the damage dealt
};

class LifeRegenbuff final : public BaseBuff {
 public:
  void OnApply() override;
  void UpdateBuff() override;

 private:
  double nextRegenTick_ = 0;  // game time
};

}  // namespace game
