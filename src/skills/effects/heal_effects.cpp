#include <algorithm>

#include "actors/base_actor.h"
#include "entities/to_int.h"
#include "skills/effects/families.h"

namespace game {
namespace {

// Heals a flat amount or a percentage of max HP.
void heal(BaseActor& target, const EffectCall& call) {
  SkillEffectExpansionStruct ext = call.ext;
  ext.force = call.effect.args.isLast(2) && call.number(2) > 0;
  float amount = call.number(1);
  if (call.integer(0) != 0) amount = amount / 100 * target.data.valueOf(EntityAttributeMap::MaxHP);
  target.reactions.OnHeal(std::max(floored(amount * static_cast<float>(call.times)), 1), ext);
}

// Each thunder ball that bursts heals the hero by 2% of max HP, but not beyond 30% of max HP.
void healPlayerInDanger(const EffectCall&) {
  BaseActor* player = GameManager::Instance().ActorManager->PlayerActor();
  if (!player) return;
  const auto maxHP = static_cast<float>(player->data.MaxHP());
  const int missing = truncated(maxHP * 0.3f) - player->data.CurHp;
  const int step = std::min(truncated(maxHP * 0.02f), missing);
  if (step > 0) player->reactions.OnHeal(step, SkillEffect::NoneExt);
}

}  // namespace

void addHealEffects(SkillEffectHandlers& handlers) {
  using enum ResEffectType;
  handlers.add({
      {Heal, {"nn?n", onTarget<heal>, onTarget<heal>}},
      {ThunderBallDeath, {"", healPlayerInDanger, healPlayerInDanger}},
  });
}

}  // namespace game
