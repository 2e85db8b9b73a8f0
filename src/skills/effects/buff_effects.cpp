#include "entities/buffs/base_buff.h"
#include "framework/resources_manager.h"
#include "skills/effects/families.h"

namespace game {
namespace {

int countOf(const EffectCall& call, std::size_t index) {
  return call.effect.args.isLast(index) ? call.whole(index, 1) : 1;
}

const ResBuff* buffOf(const EffectCall& call, std::size_t index) {
  return ResourcesManager::Instance().GetResBuff(call.whole(index));
}

// What flies or was summoned gives no buffs: whoever sent it does.
void giveBuff(BaseActor& target, const EffectCall& call) {
  if (call.source && !asActor(call.source)) return;
  const ResBuff* row = buffOf(call, 0);
  for (int left = row ? countOf(call, 1) : 0; left > 0; --left) {
    BaseBuff* buff = target.reactions.AddBuff(call.source, *row);
    if (buff && call.ext.Transform) buff->SetValue(call.ext.TransformValue, call.ext.TransformValue1);
  }
}

void giveBuffAround(const EffectCall& call) {
  const ResBuff* row = buffOf(call, 3);
  if (!row) return;
  const int count = call.times * countOf(call, 4);
  const engine::Vec2 size =
      call.ext.Size != 0 ? engine::Vec2(call.ext.Size) : engine::Vec2(call.number(1), call.number(2));
  onOpponentsAround(call, size, [&](BaseActor& target) {
    for (int i = 0; i < count; ++i) target.reactions.AddBuff(asActor(call.source), *row);
  });
}

void takeBuff(BaseActor& target, const EffectCall& call) {
  target.reactions.RemoveBuff(call.whole(0), countOf(call, 1));
}
void takeBuffStack(BaseActor& target, const EffectCall& call) {
  target.reactions.RemoveBuffStack(call.whole(0), countOf(call, 1));
}
void takeBuffByTag(BaseActor& target, const EffectCall& call) {
  target.reactions.RemoveBuffByTag(call.whole(0), countOf(call, 1));
}

template <auto act>
void timeAfterTime(const EffectCall& call) {
  for (int i = 0; i < call.times; ++i) onTarget<act>(call);
}

template <auto act>
SkillEffectKind repeated() {
  return {"n?n", onTarget<act>, timeAfterTime<act>};
}

}  // namespace

void addBuffEffects(SkillEffectHandlers& handlers) {
  using enum ResEffectType;
  handlers.add({
      {Buff, repeated<giveBuff>()},
      {RemoveBuff, repeated<takeBuff>()},
      {RemoveBuffStack, repeated<takeBuffStack>()},
      {RemoveBuffByTag, repeated<takeBuffByTag>()},
      {RangeBuff, {"nnnn?n", giveBuffAround, giveBuffAround}},
  });
}

}  // namespace game
