#include <algorithm>

#include "entities/to_int.h"
#include "skills/effects/families.h"

namespace game {
namespace {

// An amount, or a share of all his HP.
void heal(BaseActor& target, const EffectCall& call) {
  SkillEffectExpansionStruct ext = call.ext;
  ext.force = call.effect.args.isLast(2) && call.number(2) > 0;
  float amount = call.number(1);
  if (call.whole(0) != 0) amount = amount / 100 * target.data.valueOf(EntityAttributeMap::MaxHP);
  target.reactions.OnHeal(std::max(floored(amount * static_cast<float>(call.times)), 1), ext);
}

// Each of his thunder balls that bursts helps the player a little, while he is in danger.
void healPlayerInDanger(const EffectCall&) {
  BaseActor* player = GameManager::Instance().ActorManager->PlayerActor();
  if (!player) return;
  const auto all = static_cast<float>(player->data.MaxHP());
  const int missing = truncated(all * 0.3f) - player->data.CurHp;
  const int step = std::min(truncated(all * 0.02f), missing);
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
