/*
 * Answers each roll hit with a pair of blasts, a critical stack and a strike on the enemy. The
 * blasts are borrowed from SwordBlast, both the record and the effect, so changes to that core
 * carry over to them. The stacks belong to this core and share one countdown, which each new stack
 * restarts and UpdateBuff() runs down. A repeat goes through Blast() alone, so it adds blasts and
 * a stack but does not strike the enemy.
 */
#include "skills/weapons/sword_blast_dash.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "actors/base_actor.h"
#include "engine/data/fields.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/element_const.h"
#include "entities/buffs/weapon_const.h"
#include "entities/to_int.h"
#include "framework/tables/arguments.h"
#include "framework/timer.h"
#include "skills/weapons/sword_blast.h"

namespace game {

const engine::Fields& SwordBlastDashArguments::fields() {
  using A = SwordBlastDashArguments;
  static const engine::Fields list = engine::Fields::of<A>(
      CoreArguments::fields(),
      {
          {"CritPerStack", &A::CritPerStack, "percent of critical chance for each stack", requiredArgument},
          {"CritMaxStacks", &A::CritMaxStacks, "the most stacks", requiredArgument},
          {"RepeatInterval", &A::RepeatInterval, "seconds until a repeat", requiredArgument},
          {"Transform", &A::Transform, "has no effect", requiredArgument},
      });
  return list;
}

void SwordBlastDash::OnRollingActionHit(BaseEntity* target, bool) {
  if (hasEnded()) return;
  Blast();
  TryToDuplicate();
  run(ElementConst::ElectrificationBuffID, target);
  const SwordBlast* sword = mainCore();
  run(WeaponConst::SwordDashDamage, target,
      hitRecord(sword ? sword->damage() : damageFactor(&CoreArguments::Damage, common().Damage())));
}

void SwordBlastDash::UpdateBuff() {
  WeaponCore::UpdateBuff();
  if (critStack_ == 0) return;
  critTime_ -= Timer::Instance().DeltaTime();
  if (critTime_ <= 0) dropCrit();
}

void SwordBlastDash::OnDestroy() {
  WeaponCore::OnDestroy();
  if (critStack_ != 0) dropCrit();
}

void SwordBlastDash::Blast() {
  if (const SwordBlast* sword = mainCore()) {
    // The first pair flies at 30 and 210 degrees, the next at -30 and 150.
    const float angle = std::exchange(offset_, -offset_);
    SkillEffectExpansionStruct ext = sword->blastRecord();
    for (const float side : {0.0f, 180.0f}) {
      ext.OffsetAngle = angle + side;
      run(sword->heroBlastID(), Subject, ext);
    }
  }
  // The stack is gained even if the sword's core is missing and no blast was fired.
  stackCrit();
}

void SwordBlastDash::stackCrit() {
  // The limit is rounded up: 2.5 allows 3 stacks.
  critStack_ = std::min(critStack_ + 1, truncated(std::ceil(added(&Arguments::CritMaxStacks))));
  critTime_ = raised(&CoreArguments::Duration, common().Duration());
  // The value is that of all stacks together: 3 stacks of 5 percent pass 15.
  owner().data.SetAttrModified(Uid, EntityAttributeMap::CritRatio, AttributeModifiedType::Flat, 0,
                               added(&Arguments::CritPerStack) * static_cast<float>(critStack_));
  showCount(Uid, WeaponConst::DashCritIcon, critStack_);
}

void SwordBlastDash::dropCrit() {
  critStack_ = 0;
  owner().data.RemoveAttrModified(Uid, EntityAttributeMap::CritRatio, AttributeModifiedType::Flat, 0);
  showCount(Uid, WeaponConst::DashCritIcon, 0);
}

const SwordBlast* SwordBlastDash::mainCore() const { return findCore<SwordBlast>(CoreBuffType::Sword); }

}  // namespace game
