// Damage effects: the damage formula for all attacks, and the consequences of a hit. Keep the single precision and
// the order of the multiplications, because the game's numbers depend on the rounding.
#include <algorithm>
#include <cmath>
#include <cstdint>
#include <limits>
#include <utility>

#include "actors/base_actor.h"
#include "engine/data/fields.h"
#include "entities/colliders/colliders_manager.h"
#include "entities/to_int.h"
#include "framework/tables/rows/effect_type.h"
#include "framework/util/random_utils.h"
#include "profile/player.h"
#include "skills/effects/families.h"

namespace game {
namespace {

struct HurtArguments {
  float coefficient = 0;
  static const engine::Fields& fields() {
    static const engine::Fields list = engine::Fields::of<HurtArguments>({
        {"coefficient", &HurtArguments::coefficient, attackFactorHelp, requiredArgument},
    });
    return list;
  }
};

struct DirectHurtArguments {
  float damage = 0;
  static const engine::Fields& fields() {
    static const engine::Fields list = engine::Fields::of<DirectHurtArguments>({
        {"damage", &DirectHurtArguments::damage, "in HP, whoever attacks", requiredArgument},
    });
    return list;
  }
};

// The area's size is in whole units.
struct HurtArea {
  int shape = 0, width = 0, depth = 0;
  float unused = 0;
  static const engine::Fields& fields() {
    using A = HurtArea;
    static const engine::Fields list = engine::Fields::of<A>({
        {"shape", &A::shape, areaShapeHelp, requiredArgument},
        {"width", &A::width, "how far the area reaches to each side", requiredArgument},
        {"depth", &A::depth, "how far it reaches to the front and back", requiredArgument},
        {"unused", &A::unused, "any number", requiredArgument},
    });
    return list;
  }
};

struct RangeHurtArguments : HurtArea {
  float coefficient = 0;
  static const engine::Fields& fields() {
    // The area's own field list is passed on and extended, so both area effects describe shape,
    // width and depth in the same way.
    static const engine::Fields list = engine::Fields::of<RangeHurtArguments>(
        HurtArea::fields(),
        {{"coefficient", &RangeHurtArguments::coefficient, attackFactorHelp, requiredArgument}});
    return list;
  }
};

struct RangeDirectHurtArguments : HurtArea {
  int damage = 0;
  static const engine::Fields& fields() {
    static const engine::Fields list = engine::Fields::of<RangeDirectHurtArguments>(
        HurtArea::fields(),
        {{"damage", &RangeDirectHurtArguments::damage, "in HP, whoever attacks", requiredArgument}});
    return list;
  }
};

// Multiplies in 64 bits, where the product of two ints fits, and clamps it to the int range:
// 2,000,000,000 times 2 gives 2,147,483,647 instead of overflowing.
int saturatingMultiply(int value, int times) {
  using Int = std::numeric_limits<int>;
  const std::int64_t product = std::int64_t{value} * times;
  return static_cast<int>(std::clamp<std::int64_t>(product, Int::min(), Int::max()));
}

// --- the formula ---

struct AttackerStats {
  // All but attack are percentages. critDamage is the whole factor of a critical hit (150 means
  // x1.5), while the two enhancements are added to 100% (20 means x1.2).
  float attack, critRatio, critDamage, damageEnhance, elementEnhance;
};

// Returns the attacker's current stats or, if it no longer exists, the stats cached when it attacked.
AttackerStats attackerStatsOf(BaseEntity* source, const SkillEffectExpansionStruct& ext) {
  if (!source) {
    const CacheSourceData& cached = ext.CacheData;
    return {cached.CacheAttackVal, cached.CacheCritRatioVal, cached.CacheCritDamageVal,
            cached.CacheDamageEnhanceVal, cached.CacheElementEnhanceValue};
  }
  EntityData& data = *source->Data;
  using enum EntityAttributeMap;
  return {data.GetAttribute(Attack).Value(), data.GetAttribute(CritRatio).Value(),
          data.GetAttribute(CritDamage).Value(), data.GetAttribute(DamageEnhance).Value(),
          data.GetElementEnhanceValue(ext.ElementType)};
}

// Works out one hit before the hurt box's ratio, rounding and call.times are applied. Attack 100
// against defense 40 gives 60; a coefficient of 1.5 makes it 90, a critical hit at 150 makes it
// 135, and a damage enhancement of 20 makes it 162. With a HurtReduce of 50, 81 remain.
float damageOf(const AttackerStats& stats, const BaseActor& target, float coefficient, bool crit,
               const SkillEffectExpansionStruct& ext) {
  const ActorData& data = target.data;
  const float defense = data.valueOf(EntityAttributeMap::Defense);
  // A tenth of the attack always gets through the defense: attack 100 against defense 95 starts
  // from 10, not 5.
  float damage = std::max(stats.attack * 0.1f, stats.attack - defense);
  // An AttackEnhance of 0 means that no factor was given, so the coefficient counts alone. It does
  // not mean zero damage.
  damage *= ext.AttackEnhance == 0 ? coefficient : coefficient * ext.AttackEnhance;
  if (crit) damage *= stats.critDamage / 100;
  damage *= stats.damageEnhance / 100 + 1;
  damage *= stats.elementEnhance / 100 + 1;
  // The general and the elemental reduction multiply rather than add up: 50 and 20 leave 0.5 * 0.8
  // = 40% of the damage. A reduction of 100 leaves 0, which applyHit raises to 1.
  damage *= 1 - data.valueOf(EntityAttributeMap::HurtReduce) / 100;
  damage *= 1 - data.GetElementReduceValue(ext.ElementType) / 100;
  // Each wound stack adds half of the damage again, so two stacks double it.
  if (ext.AppliedOnWound) damage *= static_cast<float>(target.BuffManager.GetWoundStack()) * 0.5f + 1;
  return damage;
}

// --- a hit ---

void rewardPlayer(BaseActor& hero, const EffectCall& call, int value) {
  // Life steal and the damage record exist only for the player. Both use the computed value of the
  // hit, even if the target had fewer HP left. The steal is rounded up: 5% of 30 is 1.5 and heals
  // 2.
  if (!hero.data.IsPlayer) return;
  const float lifeSteal = hero.data.valueOf(EntityAttributeMap::LifeSteal);
  if (lifeSteal > 0)
    hero.reactions.OnHeal(truncated(std::ceil(lifeSteal / 100 * static_cast<float>(value))), call.ext);
  GameManager::Instance().Player->Statics.RecordHurt(call.effect.id, value);
}

// `hurtBox` is the hurt box that was hit, or null if there is none, as for an area attack.
void applyHit(const EffectCall& call, BaseActor& target, float coefficient, EntityCollider* hurtBox) {
  if (target.IsDead()) return;  // An actor must not be killed twice.
  // Cleared for each hit, so that the kill is reported once. If the break below sets off a nested
  // hit that kills the target, that hit sets the flag again, and this one then skips
  // OnKillingActor.
  target.data.isKillReported = false;
  BaseEntity* source = call.source ? call.source->GetSourceActor() : nullptr;
  const AttackerStats stats = attackerStatsOf(source, call.ext);
  // Drawn even when critical hits are forbidden, so the number of draws per hit stays the same.
  // With a critRatio of 30, rolls below 30 are critical.
  const int roll = RandomUtils::GetRandom(0, 100);
  const bool crit = !call.ext.ForbidCrit && stats.critRatio > static_cast<float>(roll);

  float damage = damageOf(stats, target, coefficient, crit, call.ext);
  if (hurtBox) damage *= hurtBox->colliderUnit().hurtRatio;
  // The minimum of 1 applies to a single hit, before the multiplication: a damage of 0.4 with
  // times 3 ends as 3.
  const int value = saturatingMultiply(std::max(truncated(damage), 1), call.times);

  BaseActor* attacker = asActor(source);
  const bool isWeak = hurtBox && hurtBox->colliderUnit().hurtBoxType == HurtBoxType::Weak;
  // The break comes before the hit's own damage. isWeak was read beforehand and the hurt box is
  // not used afterwards, so nothing below depends on what the break does to the box.
  if (isWeak && attacker) hurtBox->BeAcceptedBreaked(*attacker, static_cast<float>(value));
  target.reactions.OnHurt(value, call.ext, crit, isWeak ? HurtBoxType::Weak : HurtBoxType::Normal);
  // Without an attacking actor the damage still lands, but there is nobody to credit with the
  // kill, the life steal or the record.
  if (!attacker) return;
  // A hit among the effects of the break may have killed the target and reported that already.
  if (target.IsDead() && !std::exchange(target.data.isKillReported, true))
    attacker->BuffManager.OnKillingActor(target);
  rewardPlayer(*attacker, call, value);
}

void hurt(BaseActor& target, const EffectCall& call, const HurtArguments& args) {
  // An area attack passes null here, and so does a hit without a collider id. Both then go without
  // the hurt ratio and the weak spot.
  const ColliderId collider = call.ext.HurtActorCollider;
  applyHit(call, target, args.coefficient, collider ? CollidersManager::Instance().get(collider) : nullptr);
}

// --- fixed damage, independent of the attacker ---

void hurtDirectly(BaseActor& target, const EffectCall& call, const DirectHurtArguments& args) {
  // Here the minimum applies to the total: 2.5 with times 3 is 7.5 and becomes 7. The formula,
  // critical hits and the attacker's rewards in applyHit are all bypassed.
  const int value = std::max(floored(args.damage * static_cast<float>(call.times)), 1);
  target.reactions.OnHurt(value, call.ext, false);
}

// --- area damage: one hit per opponent in the area, regardless of call.times ---

template <class Act>
void onOpponentsIn(const HurtArea& area, const EffectCall& call, Act act) {
  onOpponentsAround(call, area.shape, engine::Vec2(area.width, area.depth), act);
}

// applyHit multiplies by call.times, so the copy with times 1 keeps each opponent at one hit. Each
// target gets its own critical roll. The lambda refers to locals, so it must have run for all
// targets before this returns.
void hurtAround(const EffectCall& call, const RangeHurtArguments& args) {
  EffectCall once = call;
  once.times = 1;
  onOpponentsIn(args, call, [&](BaseActor& target) { applyHit(once, target, args.coefficient, nullptr); });
}

void hurtAroundDirectly(const EffectCall& call, const RangeDirectHurtArguments& args) {
  // The damage goes in as it stands, without call.times and without a minimum.
  onOpponentsIn(args, call, [&](BaseActor& target) { target.reactions.OnHurt(args.damage, call.ext, false); });
}

}  // namespace

void addHurtEffects(SkillEffectHandlers& handlers) {
  using enum ResEffectType;
  handlers.add({
      {Hurt, scaled(onTarget(hurt))},
      {DirectHurt, scaled(onTarget(hurtDirectly))},
      {RangeHurt, onlyMulti(effectKind(hurtAround))},
      {RangeDirectHurt, onlyMulti(effectKind(hurtAroundDirectly))},
  });
}

}  // namespace game
