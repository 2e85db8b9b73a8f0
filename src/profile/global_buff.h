// What advertisements make better for a while, in every run. Belongs to the Player.
//
// There are none yet: they add nothing.
#pragma once

namespace game {

enum class GBuffType { DamageEnhance = 0, HurtReduce = 1, Movespeed = 2, Attackspeed = 3, Time = 4 };

class GlobalBuff {
 public:
  int GetBuffValue(GBuffType) const { return 0; }  // in percent; 0 when it has run out
};

}  // namespace game
