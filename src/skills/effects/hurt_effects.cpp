// Damage: the one formula for all blows, and what follows from a blow that has landed. Single precision, and
// multiplied in this order: rounding is part of the game's numbers.
#include <algorithm>
#include <cmath>
#include <cstdint>
#include <limits>

#include "entities/colliders/colliders_manager.h"
#include "entities/to_int.h"
#include "framework/util/random_utils.h"
#include "profile/player.h"
#include "skills/effects/families.h"

namespace game {
namespace {

int timesWithin(int value, int times) {
  using Int = std::numeric_limits<int>;
  const std::int64_t product = std::int64_t{value} * times;
  return static_cast<int>(std::clamp<std::int64_t>(product, Int::min(), Int::max()));
}

// --- the formula ---

struct Striker {
  float attack, critRatio, critDamage, damageEnhance, elementEnhance;
};

// As he is now; as he was when he sent the blow, if he is gone.
Striker strikerOf(BaseEntity* source, const SkillEffectExpansionStruct& ext) {
  if (!source) {
    const CacheSourceData& was = ext.CacheData;
    return {was.CacheAttackVal, was.CacheCritRatioVal, was.CacheCritDamageVal, was.CacheDamageEnhanceVal,
            was.CacheElementEnhanceValue};
  }
  EntityData& data = *source->Data;
  using enum EntityAttributeMap;
  return {data.GetAttribute(Attack).Value(), data.GetAttribute(CritRatio).Value(),
          data.GetAttribute(CritDamage).Value(), data.GetAttribute(DamageEnhance).Value(),
          data.GetElementEnhanceValue(ext.ElementType)};
}

float damageOf(const Striker& striker, const BaseActor& target, float coefficient, bool crit,
               const SkillEffectExpansionStruct& ext) {
  const ActorData& data = target.data;
  const float defense = data.valueOf(EntityAttributeMap::Defense);
  float damage = std::max(striker.attack * 0.1f, striker.attack - defense);
  damage *= ext.AttackEnhance == 0 ? coefficient : coefficient * ext.AttackEnhance;
  if (crit) damage *= striker.critDamage / 100;
  damage *= striker.damageEnhance / 100 + 1;
  damage *= striker.elementEnhance / 100 + 1;
  damage *= 1 - data.valueOf(EntityAttributeMap::HurtReduce) / 100;
  damage *= 1 - data.GetElementReduceValue(ext.ElementType) / 100;
  if (ext.AppliedOnWound) damage *= static_cast<float>(target.BuffManager.GetWoundStack()) * 0.5f + 1;
  return damage;
}

// --- a blow ---

void rewardPlayer(BaseActor& player, const EffectCall& call, int value) {
  if (!player.data.IsPlayer) return;
  const float lifeSteal = player.data.valueOf(EntityAttributeMap::LifeSteal);
  if (lifeSteal > 0)
    player.reactions.OnHeal(truncated(std::ceil(lifeSteal / 100 * static_cast<float>(value))), call.ext);
  GameManager::Instance().Player->Statics.RecordHurt(call.effect.id, value);
}

// `box`: the one that was struck; none when the whole area is.
void strike(const EffectCall& call, BaseActor& target, float coefficient, EntityCollider* box) {
  if (target.IsDead()) return;  // he was killed once
  BaseEntity* source = call.source ? call.source->GetSourceActor() : nullptr;
  const Striker striker = strikerOf(source, call.ext);
  const int roll = RandomUtils::GetRandom(0, 100);
  const bool crit = !call.ext.ForbidCrit && striker.critRatio > static_cast<float>(roll);

  float damage = damageOf(striker, target, coefficient, crit, call.ext);
  if (box) damage *= box->colliderUnit().hurtRatio;
  const int value = timesWithin(std::max(truncated(damage), 1), call.times);

  BaseActor* attacker = asActor(source);
  const bool isWeak = box && box->colliderUnit().hurtBoxType == HurtBoxType::Weak;
  if (isWeak && attacker) box->BeAcceptedBreaked(*attacker, static_cast<float>(value));
  target.reactions.OnHurt(value, call.ext, crit, isWeak ? HurtBoxType::Weak : HurtBoxType::Normal);
  if (!attacker) return;
  if (target.IsDead()) attacker->BuffManager.OnKillingActor(target);
  rewardPlayer(*attacker, call, value);
}

void hurt(BaseActor& target, const EffectCall& call) {
  const ColliderId struck = call.ext.HurtActorCollider;
  strike(call, target, call.number(0), struck ? CollidersManager::Instance().get(struck) : nullptr);
}

// --- a fixed amount, whoever deals it ---

void hurtDirectly(BaseActor& target, const EffectCall& call) {
  const int value = std::max(floored(call.number(0) * static_cast<float>(call.times)), 1);
  target.reactions.OnHurt(value, call.ext, false);
}

// --- areas: one blow for each in there, whatever the number of times ---

engine::Vec2 wholeSize(const EffectCall& call) {
  return {static_cast<float>(call.whole(1)), static_cast<float>(call.whole(2))};
}

void hurtAround(const EffectCall& call) {
  EffectCall once = call;
  once.times = 1;
  onOpponentsAround(call, wholeSize(call),
                    [&](BaseActor& target) { strike(once, target, call.number(4), nullptr); });
}

void hurtAroundDirectly(const EffectCall& call) {
  onOpponentsAround(call, wholeSize(call),
                    [&](BaseActor& target) { target.reactions.OnHurt(call.whole(4), call.ext, false); });
}

}  // namespace

void addHurtEffects(SkillEffectHandlers& handlers) {
  using enum ResEffectType;
  handlers.add({
      {Hurt, {"n", onTarget<hurt>, onTarget<hurt>}},
      {DirectHurt, {"n", onTarget<hurtDirectly>, onTarget<hurtDirectly>}},
      {RangeHurt, {.arguments = "nnnnn", .multiEvent = hurtAround}},
      {RangeDirectHurt, {.arguments = "nnnnn", .multiEvent = hurtAroundDirectly}},
  });
}

}  // namespace game
