/*
 * Ends a roll with a burst whose hits and shards use the same list of caught enemies. The search
 * fills the list, the hits go through it, and only then does throwShards() cut it down to those
 * within a jump and aim at one of them. The shards live on in shards_, moved by UpdateBuff() until
 * they are done or dropped. The stock comes from outside through setStock(), and a throw spends
 * all of it.
 */
#include "skills/weapons/shield_nut_core.h"

#include <vector>

#include "actors/base_actor.h"
#include "engine/data/fields.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/element_const.h"
#include "entities/buffs/weapon_const.h"
#include "framework/game_manager.h"
#include "framework/tables/arguments.h"
#include "framework/util/random_utils.h"
#include "presentation/audio_manager.h"
#include "presentation/camera/screen_effect.h"
#include "presentation/effects/effect_manager.h"
#include "skills/cores/strike_area.h"

namespace game {
namespace {

// With nobody to aim at, the first shard flies somewhere between +x and +z.
engine::Vec3 unaimedDirection() {
  const float x = RandomUtils::GetRandom(0.0f, 1.0f);
  const float z = RandomUtils::GetRandom(0.0f, 1.0f);
  return {x, 0, z};
}

}  // namespace

const engine::Fields& ShieldNutCoreArguments::fields() {
  using A = ShieldNutCoreArguments;
  static const engine::Fields list = engine::Fields::of<A>(
      CoreArguments::fields(),
      {
          {"JumpTimes", &A::JumpTimes, "how often a shard jumps", requiredArgument},
          {"ExplosionRadius", &A::ExplosionRadius, "the radius in which a shard explodes", requiredArgument},
          {"ShardBoomDamage", &A::ShardBoomDamage, "percent, on top of the damage in its skill effect",
           requiredArgument},
          {"RepeatInterval", &A::RepeatInterval, "seconds until a repeat", requiredArgument},
          {"Transform", &A::Transform, "has no effect", requiredArgument},
      });
  return list;
}

void ShieldNutCore::OnCreate() {
  WeaponCore::OnCreate();
  const EffectInfo* shard = GameManager::Instance().EffectManager->GetEffectInfo(WeaponVFXConst::NutShardVFX);
  // A shard divides by this time and gives it to its effect as the lifetime, so it must stay above
  // 0.
  if (shard && shard->lifeTimeS > 0) ShardJumpDurantion_ = shard->lifeTimeS;
}

void ShieldNutCore::OnRollingActionHit(BaseEntity* target, bool) {
  if (!hasEnded()) run(ElementConst::ParasiticBuffID, target);
}

void ShieldNutCore::OnRollingActionEnd() {
  if (hasEnded()) return;
  StrikeArea{owner().position(), size()}.play(WeaponVFXConst::ShieldNutHitVFX);
  AudioManager::Instance().PlaySound(WeaponVFXConst::ShieldNutShardBoomSFX);
  catchEnemies();
  for (BaseActor* enemy : caught_.found()) {
    run(ElementConst::ParasiticBuffID, enemy, hitRecord(damage()));
    run(WeaponConst::NutShieldHit, enemy, hitRecord(damage()));
    run(ElementConst::NutStiff, enemy);
  }
  ScreenEffect::Event(WeaponConst::NutShieldScreenShake);
  // Asks again, since the core may have ended during the hits. A burst without shards tries for no
  // repeat.
  if (!hasEnded() && throwShards()) TryToDuplicate();
}

// A repeat searches again from where the owner is now and throws shards, without the burst's
// damage. The throw before it spent the stock, so only nuts stocked since then add to the number.
void ShieldNutCore::repeat() {
  catchEnemies();
  throwShards();
}

// Unlike a StrikeArea, the burst includes its boundary.
void ShieldNutCore::catchEnemies() { caught_.find(owner().position(), size()); }

bool ShieldNutCore::throwShards() {
  const int count = counted(&CoreArguments::ExtraNum) + common().ExtraNum() + stock_;
  // Returning here also keeps the division by `count` below from meeting 0.
  if (count <= 0) return false;

  const engine::Vec3 from = owner().position();
  const float distance = raised(&CoreArguments::Distance, common().Distance());
  // The burst may reach farther than a jump. Enemies beyond a jump were hit by the burst, but the
  // shards do not aim at them.
  std::erase_if(caught_.found(),
                [&](const BaseActor* enemy) { return glm::distance(from, enemy->position()) > distance; });
  const BaseActor* target = caught_.any();
  engine::Vec3 jump = engine::normalized(target ? target->position() - from : unaimedDirection()) * distance;

  const NutShard::Values values{.jumpTimes = counted(&Arguments::JumpTimes),
                                .jumpSeconds = ShardJumpDurantion_,
                                .radius = raised(&Arguments::ExplosionRadius),
                                .damage = damageFactor(&Arguments::ShardBoomDamage, common().Damage())};
  // Whole degrees only: 6 shards stand 60 apart, while 7 stand 51 apart and leave 54 between the
  // last and the first.
  const int wholeDegrees = 360 / count;
  for (int i = 0; i < count; ++i) {
    shards_.add().start(values, from, jump);
    jump = engine::rotateAboutUp(jump, static_cast<float>(wholeDegrees));
  }
  setStock(0);
  return true;
}

void ShieldNutCore::UpdateBuff() {
  shards_.update(owner());
  WeaponCore::UpdateBuff();
}

void ShieldNutCore::OnDestroy() {
  WeaponCore::OnDestroy();
  shards_.drop();
  if (stock_ != 0) setStock(0);
}

void ShieldNutCore::endAttacks() {
  WeaponCore::endAttacks();
  shards_.drop();
}

// Changes of the stock go through here, so that the icon keeps showing the same number.
void ShieldNutCore::setStock(int nuts) {
  stock_ = nuts;
  showCount(WeaponConst::NutUID, WeaponConst::NutStockIcon, nuts);
}

float ShieldNutCore::damage() const { return damageFactor(&CoreArguments::Damage, common().Damage()); }

float ShieldNutCore::size() const { return raised(&CoreArguments::Size, common().Size()); }

}  // namespace game
