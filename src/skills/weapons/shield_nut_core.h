// The shield's own core. A roll infects the enemies that it passes through, and ends in a burst that hits all
// enemies around the owner and throws shards: its own number, and one for each nut in stock.
#pragma once

#include "skills/cores/in_flight.h"
#include "skills/cores/target_choice.h"
#include "skills/weapons/nut_shard.h"
#include "skills/weapons/weapon_core.h"

namespace game {

struct ShieldNutCoreArguments : CoreArguments {
  float JumpTimes = 0, ExplosionRadius = 0, ShardBoomDamage = 0, RepeatInterval = 0, Transform = 0;
  static const engine::Fields& fields();
};

class ShieldNutCore final : public WeaponCore {
 public:
  using Arguments = ShieldNutCoreArguments;

  ShieldNutCore() : WeaponCore(CoreBuffType::ShieldNut, ResElementType::Wood) {}

  void OnCreate() override;
  void OnRollingActionHit(BaseEntity* target, bool firstHit) override;
  void OnRollingActionEnd() override;
  void UpdateBuff() override;
  void OnDestroy() override;
  void endAttacks() override;

  float damage() const;  // of the burst, as a factor of the owner's attack

  // The nuts that a ShieldNutAttack has stored for the next burst. An icon shows their number.
  int Stock() const { return stock_; }
  void setStock(int nuts);

 private:
  void catchEnemies();
  bool throwShards();  // at one of the caught enemies; returns false if there are no shards
  void repeat() override;
  float DuplicateInterval() const override { return added(&Arguments::RepeatInterval); }
  float size() const;

  InFlight<NutShard> shards_;
  TargetChoice caught_;
  float ShardJumpDurantion_ = 0.5f;  // stays if the shard's effect has no lifetime
  int stock_ = 0;
};

}  // namespace game
