// What the player's cores are made of: their owner is an actor, cards shorten their cool-downs, and the run may
// make them cast again by themselves. Each core has a class of its own above this one.
#pragma once

#include "entities/buffs/base_core_buff.h"

namespace game {

class BaseActor;

class SkillCore : public BaseCoreBuff {
 protected:
  using BaseCoreBuff::BaseCoreBuff;

  BaseActor& owner() const;

  // Its CoolDown argument, shorter by what cards and haste add up to. CD() of all cores that have one.
  float shortenedCD() const;

  // It has cast: perhaps it owes repeats now, which it casts one by one.
  void TryToDuplicate();
  int duplicateNum = 0;
  double duplicateTick = 0;  // game time at which they began
};

// So many seconds, gone through at so many percent of the usual pace; never without end.
float shortened(float seconds, float percent);

}  // namespace game
