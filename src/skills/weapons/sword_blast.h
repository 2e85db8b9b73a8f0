// The sword's own core. Each normal attack fires blasts, in a fan or side by side, and each of its hits
// electrifies. A monster may have it too: it fires the enemy's blast, and gets only the run's bonus to duration.
#pragma once

#include "skills/weapons/weapon_core.h"

namespace game {

struct SwordBlastArguments : CoreArguments {
  float Advanced = 0, ShootType = 0, RepeatInterval = 0, TransformValue = 0;
  static const engine::Fields& fields();
};

class SwordBlast final : public WeaponCore {
 public:
  using Arguments = SwordBlastArguments;

  SwordBlast() : WeaponCore(CoreBuffType::Sword, ResElementType::Thunder) {}

  void OnCreate() override;
  void OnNormalAttack(int number) override;
  void OnNormalAttackHit(int number, BaseEntity* target, bool firstHit) override;
  int GetNum() const override;

  float damage() const;
  int heroBlastID() const;  // the skill effect that fires a basic or an advanced blast
  // The record of a blast that flies straight ahead.
  SkillEffectExpansionStruct blastRecord() const;

 private:
  enum Formation { Fan, Parallel };

  void Blast();
  void repeat() override { Blast(); }
  float DuplicateInterval() const override { return added(&Arguments::RepeatInterval); }
  int ifPlayer(int bonus) const { return player_ ? bonus : 0; }

  bool player_ = false;
};

}  // namespace game
