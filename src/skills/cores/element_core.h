// The base class of the eleven skills that have a button. It holds what they share: the cooldown, the use by tap
// or by drag, and the formulas by which cards and the run's bonuses change a value. A skill adds its own values,
// its cast, and whatever it has in flight.
#pragma once

#include "engine/core/math.h"
#include "skills/cores/skill_core.h"

namespace game {

class ElementCore : public SkillCore {
 public:
  float CD() const final { return shortenedCD(); }
  void OnUse() final { use({0, 0, 0}); }
  void OnDirUse(engine::Vec3 input) final;
  void UpdateBuff() final;
  void OnDestroy() override;
  void endAttacks() override;

  // --- values that are the same in most skills ---
  int Num() const;
  float damage() const;  // the factor of the hero's attack
  float size() const;

 protected:
  using SkillCore::SkillCore;

  enum class Outcome {
    Refused,    // nothing happened, and the skill is still ready
    Spent,      // the cooldown starts
    MayRepeat,  // the cooldown starts, and the run's bonus may grant repeats
  };
  // `dir` is the aim in the world, or zero for a tap, an automatic use and a repeat.
  virtual Outcome cast(engine::Vec3 dir) = 0;
  virtual void advance() {}       // moves what is in flight by one frame
  virtual void dropInFlight() {}  // ends all that when the fight or the core ends
  virtual void spendCharge() {}   // for a skill that stores several uses

  float quickened(Slot slot, int bonus = 0) const;  // like raised(), but the percentages divide

 private:
  void use(engine::Vec3 dir);
  void repeat() final { cast({0, 0, 0}); }
};

}  // namespace game
