/*
 * Turns normal hits into two gains that expire, a stocked nut and a stack of an attribute bonus,
 * besides the effects on the target. The nuts are kept in the ShieldNutCore, which is looked up
 * anew for each use, while the stacks and both end times are kept here. A hit renews both times.
 * UpdateBuff() compares them with the clock and drops all nuts or all stacks at once.
 */
#include "skills/weapons/shield_nut_attack.h"

#include <algorithm>

#include "actors/base_actor.h"
#include "engine/data/fields.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/element_const.h"
#include "entities/buffs/weapon_const.h"
#include "framework/tables/arguments.h"
#include "framework/timer.h"
#include "skills/weapons/shield_nut_core.h"

namespace game {
namespace {

// Any number other than 1 or 2 gets the third effect.
int nutAttackDamageOf(int number) {
  if (number == 1) return WeaponConst::NutAttackDamage1;
  return number == 2 ? WeaponConst::NutAttackDamage2 : WeaponConst::NutAttackDamage3;
}

}  // namespace

const engine::Fields& ShieldNutAttackArguments::fields() {
  using A = ShieldNutAttackArguments;
  static const engine::Fields list =
      engine::Fields::of<A>(CoreArguments::fields(),
                            {
                                {"WoodEnhancePerStack", &A::WoodEnhancePerStack,
                                 "percent of wood damage for each stack", requiredArgument},
                                {"Unused", &A::Unused, "has no effect", requiredArgument},
                                {"MaxStacks", &A::MaxStacks, "the most nuts and stacks", requiredArgument},
                                {"NutDuration", &A::NutDuration, "seconds that the nuts keep", requiredArgument},
                                {"RepeatInterval", &A::RepeatInterval, "seconds until a repeat", requiredArgument},
                                {"Transform", &A::Transform, "has no effect", requiredArgument},
                            });
  return list;
}

void ShieldNutAttack::OnNormalAttackHit(int number, BaseEntity* target, bool) {
  if (hasEnded()) return;
  StockNut();
  // A repeat calls only StockNut(), so it adds a nut and a stack but does not strike the target
  // again.
  TryToDuplicate();
  run(ElementConst::ParasiticBuffID, target);
  const ShieldNutCore* shield = mainCore();
  // The shield's damage goes first. This core's own Damage counts only while that core is missing
  // or has ended.
  run(nutAttackDamageOf(number), target,
      hitRecord(shield ? shield->damage() : damageFactor(&CoreArguments::Damage, common().Damage())));
}

void ShieldNutAttack::UpdateBuff() {
  WeaponCore::UpdateBuff();
  const double now = Timer::Instance().elapsedTime();
  if (stockEndTick_ < now) dropStock();
  if (woodEnhanceEndTick_ < now) dropWoodEnhance();
}

void ShieldNutAttack::OnDestroy() {
  WeaponCore::OnDestroy();
  // The shield's core holds the nuts, so they would stay there without this call.
  dropStock();
  dropWoodEnhance();
}

void ShieldNutAttack::StockNut() {
  const int most = counted(&Arguments::MaxStacks);
  const double now = Timer::Instance().elapsedTime();
  // With a maximum of 5, a stock of 4 becomes 5 and stays there, though each hit still renews the
  // time.
  if (ShieldNutCore* shield = mainCore()) shield->setStock(std::min(shield->Stock() + 1, most));
  stockEndTick_ = now + raised(&Arguments::NutDuration);

  woodEnhanceStack_ = std::min(woodEnhanceStack_ + 1, most);
  woodEnhanceEndTick_ = now + raised(&CoreArguments::Duration, common().Duration());
  // A maximum of 0 leaves no stacks and sets no modifier. The value is the total: 3 stacks of 4
  // percent pass 12.
  if (woodEnhanceStack_ > 0)
    owner().data.SetAttrModified(Uid, EntityAttributeMap::WaterEnhance, AttributeModifiedType::Flat, 0,
                                 static_cast<float>(woodEnhanceStack_ * counted(&Arguments::WoodEnhancePerStack)));
}

void ShieldNutAttack::dropStock() const {
  // Each update after the nuts' end time comes here, so the check for 0 avoids posting the icon's
  // event every time.
  if (ShieldNutCore* shield = mainCore(); shield && shield->Stock() != 0) shield->setStock(0);
}

void ShieldNutAttack::dropWoodEnhance() {
  if (woodEnhanceStack_ == 0) return;
  woodEnhanceStack_ = 0;
  owner().data.RemoveAttrModified(Uid, EntityAttributeMap::WaterEnhance, AttributeModifiedType::Flat, 0);
}

ShieldNutCore* ShieldNutAttack::mainCore() const { return findCore<ShieldNutCore>(CoreBuffType::ShieldNut); }

}  // namespace game
