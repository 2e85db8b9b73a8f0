#include "skills/weapons/sword_blast.h"

#include "actors/base_actor.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/element_const.h"
#include "entities/buffs/weapon_const.h"
#include "entities/to_int.h"

namespace game {
namespace {

// Returns the place of one of `count` blasts that are spread evenly over `width`, around 0.
float spreadOver(float width, int index, int count) {
  return count == 1 ? 0 : -width / 2 + static_cast<float>(index) * (width / static_cast<float>(count - 1));
}

}  // namespace

void SwordBlast::OnCreate() {
  WeaponCore::OnCreate();
  player_ = owner().data.IsPlayer;
}

void SwordBlast::OnNormalAttack(int) {
  if (hasEnded()) return;
  Blast();
  if (player_) TryToDuplicate();
}

void SwordBlast::OnNormalAttackHit(int, BaseEntity* target, bool) {
  if (!hasEnded()) run(ElementConst::ElectrificationBuffID, target);
}

void SwordBlast::Blast() {
  const int count = GetNum();
  const int formation = truncated(added(ShootType));
  if (count != 1 && formation != Fan && formation != Parallel) return;

  const int effectID = player_ ? heroBlastID() : WeaponConst::EnemySwordBlast;
  const float degrees = 12 * static_cast<float>(count) - 4, units = 0.5f + 0.5f * static_cast<float>(count);
  SkillEffectExpansionStruct ext = blastRecord();
  for (int i = 0; i < count; ++i) {
    if (formation == Fan) ext.OffsetAngle = spreadOver(degrees, i, count);
    if (formation == Parallel) ext.OffsetPos.x = spreadOver(units, i, count);
    run(effectID, Subject, ext);
  }
}

int SwordBlast::GetNum() const { return counted(ExtraNum) + ifPlayer(common().ExtraNum()); }

float SwordBlast::damage() const { return damageFactor(Damage, ifPlayer(common().Damage())); }

int SwordBlast::heroBlastID() const {
  return added(Advanced) > 0 ? WeaponConst::SwordBlastAdvanced : WeaponConst::SwordBlastBasic;
}

// Cards change neither the duration nor the size, which is a growth in percent.
SkillEffectExpansionStruct SwordBlast::blastRecord() const {
  SkillEffectExpansionStruct ext = hitRecord(damage());
  ext.Duration = argument(Duration) * (1 + static_cast<float>(common().Duration()) / 100);
  ext.Speed = raised(Speed, ifPlayer(common().Speed()));
  ext.Size = argument(Size) + static_cast<float>(ifPlayer(common().Size()));
  ext.Transform = true;
  ext.TransformValue = added(TransformValue);
  return ext;
}

}  // namespace game
