// Extends the sword's core. Each enemy that a roll passes through is electrified and hurt, sets off two blasts in
// opposite directions, and raises the owner's critical chance for a while. Without the sword's core there are no
// blasts.
#pragma once

#include "skills/weapons/weapon_core.h"

namespace game {

class SwordBlast;

struct SwordBlastDashArguments : CoreArguments {
  float CritPerStack = 0, CritMaxStacks = 0, RepeatInterval = 0, Transform = 0;
  static const engine::Fields& fields();
};

class SwordBlastDash final : public WeaponCore {
 public:
  using Arguments = SwordBlastDashArguments;

  SwordBlastDash() : WeaponCore(CoreBuffType::SwordDash, ResElementType::Thunder, /*isAppended=*/true) {}

  void OnRollingActionHit(BaseEntity* target, bool firstHit) override;
  void UpdateBuff() override;
  void OnDestroy() override;

 private:
  void Blast();
  void stackCrit();
  void dropCrit();
  void repeat() override { Blast(); }
  float DuplicateInterval() const override { return added(&Arguments::RepeatInterval); }
  const SwordBlast* mainCore() const;

  float offset_ = 30;  // the angle of the next pair of blasts; each pair mirrors the one before
  int critStack_ = 0;
  float critTime_ = 0;  // seconds until all stacks expire
};

}  // namespace game
