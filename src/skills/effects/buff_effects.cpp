#include "actors/base_actor.h"
#include "entities/buffs/base_buff.h"
#include "framework/resources_manager.h"
#include "skills/effects/families.h"
#include "skills/elements/element_status.h"

namespace game {
namespace {

int countOf(const EffectCall& call, std::size_t index) {
  return call.effect.args.isLast(index) ? call.integer(index, 1) : 1;
}

const ResBuff* buffOf(const EffectCall& call, std::size_t index) {
  return ResourcesManager::Instance().GetResBuff(call.integer(index));
}

const CacheSourceData* goneSourceOf(const EffectCall& call) { return call.source ? nullptr : &call.ext.CacheData; }

// Only an actor, or a null source, can apply a buff. Flying objects and summons can't.
void giveBuff(BaseActor& target, const EffectCall& call) {
  if (call.source && !asActor(call.source)) return;
  const ResBuff* row = buffOf(call, 0);
  for (int left = row ? countOf(call, 1) : 0; left > 0; --left) {
    BaseBuff* buff = target.reactions.AddBuff(call.source, *row, goneSourceOf(call));
    if (auto* status = dynamic_cast<ElementStatus*>(buff))
      status->startReaction(call.ext);
    else if (buff && call.ext.Transform)
      buff->SetValue(call.ext.TransformValue, call.ext.TransformValue1);
  }
}

void giveBuffAround(const EffectCall& call) {
  const ResBuff* row = buffOf(call, 3);
  if (!row) return;
  const int count = call.times * countOf(call, 4);
  const engine::Vec2 size =
      call.ext.Size != 0 ? engine::Vec2(call.ext.Size) : engine::Vec2(call.number(1), call.number(2));
  onOpponentsAround(call, size, [&](BaseActor& target) {
    for (int i = 0; i < count; ++i) {
      BaseBuff* buff = target.reactions.AddBuff(asActor(call.source), *row, goneSourceOf(call));
      if (auto* status = dynamic_cast<ElementStatus*>(buff)) status->startReaction(call.ext);
    }
  });
}

void removeBuff(BaseActor& target, const EffectCall& call) {
  target.reactions.RemoveBuff(call.integer(0), countOf(call, 1));
}
void removeBuffStack(BaseActor& target, const EffectCall& call) {
  target.reactions.RemoveBuffStack(call.integer(0), countOf(call, 1));
}
void removeBuffByTag(BaseActor& target, const EffectCall& call) {
  target.reactions.RemoveBuffByTag(call.integer(0), countOf(call, 1));
}

template <auto act>
void onTargetRepeatedly(const EffectCall& call) {
  for (int i = 0; i < call.times; ++i) onTarget<act>(call);
}

template <auto act>
SkillEffectKind repeated() {
  return {"n?n", onTarget<act>, onTargetRepeatedly<act>};
}

}  // namespace

void addBuffEffects(SkillEffectHandlers& handlers) {
  using enum ResEffectType;
  handlers.add({
      {Buff, repeated<giveBuff>()},
      {RemoveBuff, repeated<removeBuff>()},
      {RemoveBuffStack, repeated<removeBuffStack>()},
      {RemoveBuffByTag, repeated<removeBuffByTag>()},
      {RangeBuff, {"nnnn?n", giveBuffAround, giveBuffAround}},
  });
}

}  // namespace game
