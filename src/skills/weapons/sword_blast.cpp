/*
 * Fires a group of blasts for a normal attack by running one skill effect several times with a
 * shifted record. blastRecord() builds the part that they share, and Blast() changes only the
 * angle or the sideways offset for each. OnCreate() must come first, since it notes whether the
 * owner is the player. That decides which effect is fired, which of the run's bonuses count and
 * whether an attack may repeat.
 */
#include "skills/weapons/sword_blast.h"

#include "actors/base_actor.h"
#include "engine/data/fields.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/element_const.h"
#include "entities/buffs/weapon_const.h"
#include "entities/to_int.h"
#include "framework/tables/arguments.h"

namespace game {
namespace {

// Returns the place of one of `count` blasts that are spread evenly over `width`, around 0.
float spreadOver(float width, int index, int count) {
  // A single blast stays in the middle, as the formula would divide by 0 for it. With a width of
  // 32 and a count of 3, the places are -16, 0 and 16.
  return count == 1 ? 0 : -width / 2 + static_cast<float>(index) * (width / static_cast<float>(count - 1));
}

}  // namespace

const engine::Fields& SwordBlastArguments::fields() {
  using A = SwordBlastArguments;
  static const engine::Fields list = engine::Fields::of<A>(
      CoreArguments::fields(),
      {
          {"Advanced", &A::Advanced, "above 0: the hero fires the advanced blast", requiredArgument},
          {"ShootType", &A::ShootType, "0: the blasts form a fan; 1: they fly side by side", requiredArgument},
          {"RepeatInterval", &A::RepeatInterval, "seconds until a repeat", requiredArgument},
          {"TransformValue", &A::TransformValue, "the strength of the reactions that it causes", requiredArgument},
      });
  return list;
}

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
  const int formation = truncated(added(&Arguments::ShootType));
  // A single blast needs no formation, so it is fired whatever ShootType says.
  if (count != 1 && formation != Fan && formation != Parallel) return;

  const int effectID = player_ ? heroBlastID() : WeaponConst::EnemySwordBlast;
  // Two blasts span 20 degrees or 1.5 units, and three span 32 degrees or 2 units.
  const float degrees = 12 * static_cast<float>(count) - 4, units = 0.5f + 0.5f * static_cast<float>(count);
  SkillEffectExpansionStruct ext = blastRecord();
  for (int i = 0; i < count; ++i) {
    if (formation == Fan) ext.OffsetAngle = spreadOver(degrees, i, count);
    if (formation == Parallel) ext.OffsetPos.x = spreadOver(units, i, count);
    run(effectID, Subject, ext);
  }
}

// For a monster, only the core's own number counts. At 0 or below, Blast() fires nothing.
int SwordBlast::GetNum() const { return counted(&CoreArguments::ExtraNum) + ifPlayer(common().ExtraNum()); }

float SwordBlast::damage() const { return damageFactor(&CoreArguments::Damage, ifPlayer(common().Damage())); }

int SwordBlast::heroBlastID() const {
  return added(&Arguments::Advanced) > 0 ? WeaponConst::SwordBlastAdvanced : WeaponConst::SwordBlastBasic;
}

// Cards change neither the duration nor the size, which is a growth in percent.
SkillEffectExpansionStruct SwordBlast::blastRecord() const {
  SkillEffectExpansionStruct ext = hitRecord(damage());
  // The run's bonus multiplies here: an argument of 2 and a bonus of 50 give a duration of 3.
  ext.Duration = argument(&CoreArguments::Duration) * (1 + static_cast<float>(common().Duration()) / 100);
  ext.Speed = raised(&CoreArguments::Speed, ifPlayer(common().Speed()));
  ext.Size = argument(&CoreArguments::Size) + static_cast<float>(ifPlayer(common().Size()));
  ext.Transform = true;
  ext.TransformValue = added(&Arguments::TransformValue);
  return ext;
}

}  // namespace game
