// Timed buffs that the player earns by watching advertisements. They apply in every run. Owned by the Player.
//
// No global buffs exist yet, so every value is 0.
#pragma once

namespace game {

enum class GBuffType { DamageEnhance = 0, HurtReduce = 1, Movespeed = 2, Attackspeed = 3, Time = 4 };

class GlobalBuff {
 public:
  int GetBuffValue(GBuffType) const { return 0; }  // in percent; 0 once the buff has expired
};

}  // namespace game
