// Crowd control effects, such as hit stun, interrupts and hit-stop. They don't stack, so only SkillEffect::Event()
// handles them.
#include "actors/base_actor.h"
#include "skills/effects/families.h"

namespace game {
namespace {

void hitStun(BaseActor& target, const EffectCall& call) { target.reactions.Stiff(call.integer(0)); }
void interrupt(BaseActor& target, const EffectCall&) { target.reactions.Interrupt(); }
void makeStoic(BaseActor& target, const EffectCall& call) { target.reactions.SetStoic(call.effect); }
void changeAIGroup(BaseActor& target, const EffectCall& call) {
  target.ActorAIModule.SetAIGroupID(call.integer(0));
}
void hide(BaseActor& target, const EffectCall& call) { target.reactions.SetHideBody(call.effect); }

// Hit-stop freezes either both the source and the target, or neither.
void hitStop(BaseActor& target, const EffectCall& call) {
  BaseActor* source = asActor(call.source);
  const bool isForced = call.integer(2) == 1;
  if (!source || (!isForced && !target.data.res.receiveStuck)) return;
  source->reactions.SourceStuck(call.number(0));
  target.reactions.TargetStuck(call.number(1));
}

void shake(BaseActor& target, const EffectCall& call) {
  target.ActorController.PlayShake(call.number(0), call.number(1));
  BaseActor* source = call.integer(2) == 1 ? asActor(call.source) : nullptr;
  if (source) source->ActorController.PlayShake(call.number(0), call.number(1));
}

}  // namespace

void addControlEffects(SkillEffectHandlers& handlers) {
  using enum ResEffectType;
  handlers.add({
      {Stiff, {"n", onTarget<hitStun>}},
      {Interrupt, {"", onTarget<interrupt>}},
      {Stuck, {"nnn", onTarget<hitStop>}},
      {ChangeAIGroupID, {"n", onTarget<changeAIGroup>}},
      {NoiseShake, {"nni", onTarget<shake>}},
      {Stoic, {"n", onTarget<makeStoic>}},
      {HideBody, {"n", onTarget<hide>}},
  });
}

}  // namespace game
