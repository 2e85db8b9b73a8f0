#include "skills/weapons/shield_nut_attack.h"

#include <algorithm>

#include "actors/base_actor.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/element_const.h"
#include "entities/buffs/weapon_const.h"
#include "framework/timer.h"
#include "skills/weapons/shield_nut_core.h"

namespace game {
namespace {

int nutAttackDamageOf(int number) {
  if (number == 1) return WeaponConst::NutAttackDamage1;
  return number == 2 ? WeaponConst::NutAttackDamage2 : WeaponConst::NutAttackDamage3;
}

}  // namespace

void ShieldNutAttack::OnNormalAttackHit(int number, BaseEntity* target, bool) {
  if (hasEnded()) return;
  StockNut();
  TryToDuplicate();
  run(ElementConst::ParasiticBuffID, target);
  const ShieldNutCore* shield = mainCore();
  run(nutAttackDamageOf(number), target,
      hitRecord(shield ? shield->damage() : damageFactor(Damage, common().Damage())));
}

void ShieldNutAttack::UpdateBuff() {
  WeaponCore::UpdateBuff();
  const double now = Timer::Instance().elapsedTime();
  if (stockEndTick_ < now) dropStock();
  if (woodEnhanceEndTick_ < now) dropWoodEnhance();
}

void ShieldNutAttack::OnDestroy() {
  WeaponCore::OnDestroy();
  dropStock();
  dropWoodEnhance();
}

void ShieldNutAttack::StockNut() {
  const int most = counted(MaxStacks);
  const double now = Timer::Instance().elapsedTime();
  if (ShieldNutCore* shield = mainCore()) shield->setStock(std::min(shield->Stock() + 1, most));
  stockEndTick_ = now + raised(NutDuration);

  woodEnhanceStack_ = std::min(woodEnhanceStack_ + 1, most);
  woodEnhanceEndTick_ = now + raised(Duration, common().Duration());
  if (woodEnhanceStack_ > 0)
    owner().data.SetAttrModified(Uid, EntityAttributeMap::WaterEnhance, AttributeModifiedType::Flat, 0,
                                 static_cast<float>(woodEnhanceStack_ * counted(WoodEnhancePerStack)));
}

void ShieldNutAttack::dropStock() const {
  if (ShieldNutCore* shield = mainCore(); shield && shield->Stock() != 0) shield->setStock(0);
}

void ShieldNutAttack::dropWoodEnhance() {
  if (woodEnhanceStack_ == 0) return;
  woodEnhanceStack_ = 0;
  owner().data.RemoveAttrModified(Uid, EntityAttributeMap::WaterEnhance, AttributeModifiedType::Flat, 0);
}

ShieldNutCore* ShieldNutAttack::mainCore() const { return findCore<ShieldNutCore>(CoreBuffType::ShieldNut); }

}  // namespace game
