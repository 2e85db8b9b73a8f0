// What a blow does to how an actor acts. Only Event() knows these: they don't add up.
#include "skills/effects/families.h"

namespace game {
namespace {

void stiffen(BaseActor& target, const EffectCall& call) { target.reactions.Stiff(call.whole(0)); }
void interrupt(BaseActor& target, const EffectCall&) { target.reactions.Interrupt(); }
void makeStoic(BaseActor& target, const EffectCall& call) { target.reactions.SetStoic(call.effect); }
void changeMind(BaseActor& target, const EffectCall& call) { target.ActorAIModule.SetAIGroupID(call.whole(0)); }
void hide(BaseActor& target, const EffectCall& call) { target.reactions.SetHideBody(call.effect); }

// Both stand still for a moment, or nobody does.
void stick(BaseActor& target, const EffectCall& call) {
  BaseActor* source = asActor(call.source);
  const bool isForced = call.whole(2) == 1;
  if (!source || (!isForced && !target.data.res.receiveStuck)) return;
  source->reactions.SourceStuck(call.number(0));
  target.reactions.TargetStuck(call.number(1));
}

void shake(BaseActor& target, const EffectCall& call) {
  target.ActorController.PlayShake(call.number(0), call.number(1));
  BaseActor* source = call.whole(2) == 1 ? asActor(call.source) : nullptr;
  if (source) source->ActorController.PlayShake(call.number(0), call.number(1));
}

}  // namespace

void addControlEffects(SkillEffectHandlers& handlers) {
  using enum ResEffectType;
  handlers.add({
      {Stiff, {"n", onTarget<stiffen>}},
      {Interrupt, {"", onTarget<interrupt>}},
      {Stuck, {"nnn", onTarget<stick>}},
      {ChangeAIGroupID, {"i", onTarget<changeMind>}},
      {NoiseShake, {"nni", onTarget<shake>}},
      {Stoic, {"n", onTarget<makeStoic>}},
      {HideBody, {"n", onTarget<hide>}},
  });
}

}  // namespace game
