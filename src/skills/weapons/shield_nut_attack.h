// Extends the shield's core. Each hit of a normal attack strikes a second time and infects its target. It also
// stocks a nut for the next burst and raises the owner's wood damage, both for a while. Without the shield's core
// there is no stock.
#pragma once

#include "skills/weapons/weapon_core.h"

namespace game {

class ShieldNutCore;

struct ShieldNutAttackArguments : CoreArguments {
  float WoodEnhancePerStack = 0, Unused = 0, MaxStacks = 0, NutDuration = 0, RepeatInterval = 0, Transform = 0;
  static const engine::Fields& fields();
};

class ShieldNutAttack final : public WeaponCore {
 public:
  using Arguments = ShieldNutAttackArguments;

  ShieldNutAttack() : WeaponCore(CoreBuffType::ShieldNutAttack, ResElementType::Wood, /*isAppended=*/true) {}

  void OnNormalAttackHit(int number, BaseEntity* target, bool firstHit) override;
  void UpdateBuff() override;
  void OnDestroy() override;

 private:
  void StockNut();
  void dropStock() const;
  void dropWoodEnhance();
  void repeat() override { StockNut(); }
  float DuplicateInterval() const override { return added(&Arguments::RepeatInterval); }
  ShieldNutCore* mainCore() const;

  int woodEnhanceStack_ = 0;
  double woodEnhanceEndTick_ = 0, stockEndTick_ = 0;  // in game time
};

}  // namespace game
