// The base class of the player's cores. A core's owner is an actor, cards shorten its cooldown, and the run's
// bonuses may make it repeat a cast. Each core derives its own class from this one.
#pragma once

#include "entities/buffs/base_core_buff.h"

namespace game {

class BaseActor;
struct CommonMisc;

class SkillCore : public BaseCoreBuff {
 public:
  void endAttacks() override { duplicateNum = 0; }

 protected:
  using BaseCoreBuff::BaseCoreBuff;

  BaseActor& owner() const;

  // --- an argument with the changes by cards; `bonus` is the run's percentage, if it has one for that value ---
  static const CommonMisc& common();
  float added(Slot slot) const { return argument(slot) + GetAdditionalValue(slot); }
  int counted(Slot slot) const;                  // truncates both parts, then adds them
  float raised(Slot slot, int bonus = 0) const;  // the changes are percentages that multiply

  SkillEffectExpansionStruct hitRecord(float attackEnhance) const;  // a hit of the core's element

  // Returns the CoolDown argument, shortened by cards and attack speed. Cores with a cooldown use it for CD().
  float shortenedCD() const;

  // --- repeats ---
  void TryToDuplicate();    // call it after a cast; it may add repeats to duplicateNum
  void castDueRepeat();     // call it in each update; it casts one at most
  virtual void repeat() {}  // casts once more, without granting further repeats
  virtual float DuplicateInterval() const { return 0; }
  virtual bool isRepeatDue(double now, double due) const { return now > due; }
  int duplicateNum = 0;
  double duplicateTick = 0;  // game time at which the repeats began
};

// Returns how long `seconds` takes at `percent` of normal speed. The speed is at least 1%, so the result is
// finite.
float shortened(float seconds, float percent);

}  // namespace game
