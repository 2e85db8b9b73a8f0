/*
 * Restores HP through two skill effects: one heals the actor it is aimed at, the other tops up the
 * player's hero while its HP is low. Both work out a whole number of HP and hand it to the actor's
 * OnHeal. addHealEffects registers them by effect type.
 */
#include <algorithm>

#include "actors/base_actor.h"
#include "engine/data/fields.h"
#include "entities/to_int.h"
#include "framework/tables/rows/effect_type.h"
#include "skills/effects/families.h"

namespace game {
namespace {

struct HealArguments {
  int unit = 0;
  float amount = 0, isAlwaysShown = 0;
  static const engine::Fields& fields() {
    using A = HealArguments;
    static const engine::Fields list = engine::Fields::of<A>({
        {"unit", &A::unit, "0: the amount is in HP; 1: in percent of the target's maximum", requiredArgument},
        {"amount", &A::amount, "how much", requiredArgument},
        {"isAlwaysShown", &A::isAlwaysShown, "above 0: the number appears even if there is nothing to heal"},
    });
    return list;
  }
};

void heal(BaseActor& target, const EffectCall& call, const HealArguments& args) {
  SkillEffectExpansionStruct ext = call.ext;
  ext.force = args.isAlwaysShown > 0;
  float amount = args.amount;
  // With unit 1, amount 5, a maximum of 200 HP and times 3, this gives 10 and the next line heals
  // 30. Rounding down comes after the multiplication by times, and the result is raised to at
  // least 1.
  if (args.unit != 0) amount = amount / 100 * target.data.valueOf(EntityAttributeMap::MaxHP);
  target.reactions.OnHeal(std::max(floored(amount * static_cast<float>(call.times)), 1), ext);
}

// Each thunder ball that bursts heals the hero by 2% of max HP, but not beyond 30% of max HP.
void healPlayerInDanger(const EffectCall&) {
  BaseActor* hero = GameManager::Instance().ActorManager->PlayerActor();
  if (!hero) return;
  const auto maxHP = static_cast<float>(hero->data.MaxHP());
  // At 290 of 1000 HP, 10 are missing up to the limit, so 10 are healed instead of 20. Above the
  // limit this is negative and nothing is healed.
  const int missing = truncated(maxHP * 0.3f) - hero->data.CurHp;
  const int step = std::min(truncated(maxHP * 0.02f), missing);
  if (step > 0) hero->reactions.OnHeal(step, SkillEffect::NoneExt);
}

}  // namespace

void addHealEffects(SkillEffectHandlers& handlers) {
  using enum ResEffectType;
  handlers.add({
      {Heal, scaled(onTarget(heal))},
      {ThunderBallDeath, scaled(effectKind(healPlayerInDanger))},
  });
}

}  // namespace game
