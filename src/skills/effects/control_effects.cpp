// Crowd control effects, such as hit stun, interrupts and hit-stop. They don't stack, so only SkillEffect::Event()
// handles them.
#include "actors/base_actor.h"
#include "actors/effect_arguments.h"
#include "engine/data/fields.h"
#include "framework/tables/rows/effect_type.h"
#include "skills/effects/families.h"

namespace game {
namespace {

// This time is in whole milliseconds, whereas HitStopArguments and ShakeArguments count in
// seconds.
struct StiffArguments {
  int milliseconds = 0;
  static const engine::Fields& fields() {
    static const engine::Fields list = engine::Fields::of<StiffArguments>({
        {"milliseconds", &StiffArguments::milliseconds, "how long the hit stun lasts", requiredArgument},
    });
    return list;
  }
};

struct ChangeAIGroupArguments {
  int group = 0;
  static const engine::Fields& fields() {
    static const engine::Fields list = engine::Fields::of<ChangeAIGroupArguments>({
        {"group",
         &ChangeAIGroupArguments::group,
         "the target's new AI",
         {.required = true, .refersTo = "ResAIGroup"}},
    });
    return list;
  }
};

// Source and target have separate times, so one can move again before the other.
struct HitStopArguments {
  float sourceSeconds = 0, targetSeconds = 0;
  bool isForced = false;
  static const engine::Fields& fields() {
    using A = HitStopArguments;
    static const engine::Fields list = engine::Fields::of<A>({
        {"sourceSeconds", &A::sourceSeconds, "how long the source stands still", requiredArgument},
        {"targetSeconds", &A::targetSeconds, "how long the target does", requiredArgument},
        {"isForced", &A::isForced, "it also stops a target whose row lacks receiveStuck", requiredArgument},
    });
    return list;
  }
};

struct ShakeArguments {
  float seconds = 0, interval = 0;
  bool shakesSource = false;
  static const engine::Fields& fields() {
    using A = ShakeArguments;
    static const engine::Fields list = engine::Fields::of<A>({
        {"seconds", &A::seconds, "how long the target's body shakes", requiredArgument},
        {"interval", &A::interval, "seconds between two movements; 0 for the usual time", requiredArgument},
        {"shakesSource", &A::shakesSource, "the source shakes too", requiredArgument},
    });
    return list;
  }
};

void hitStun(BaseActor& target, const EffectCall&, const StiffArguments& args) {
  target.reactions.Stiff(args.milliseconds);
}
void interrupt(BaseActor& target, const EffectCall&) { target.reactions.Interrupt(); }
// The arguments go unnamed because SetStoic() gets the whole effect. The parameter is still
// needed: onTarget() deduces from it which record describes the effect.
void makeStoic(BaseActor& target, const EffectCall& call, const StoicArguments&) {
  target.reactions.SetStoic(call.effect);
}
void changeAIGroup(BaseActor& target, const EffectCall&, const ChangeAIGroupArguments& args) {
  target.ActorAIModule.SetAIGroupID(args.group);
}
// As in makeStoic(), the last parameter only tells onTarget() the type of the arguments.
void hide(BaseActor& target, const EffectCall& call, const HideBodyArguments&) {
  target.reactions.SetHideBody(call.effect);
}

// Hit-stop freezes either both the source and the target, or neither.
void hitStop(BaseActor& target, const EffectCall& call, const HitStopArguments& args) {
  BaseActor* source = asActor(call.source);
  // Without an actor as the source nothing freezes, even if it is forced; a flying object as the
  // source has no effect here. Otherwise the target's row decides, unless isForced overrules it.
  // Both checks come before the first freeze, so that neither side stops alone.
  if (!source || (!args.isForced && !target.data.res.receiveStuck)) return;
  source->reactions.SourceStuck(args.sourceSeconds);
  target.reactions.TargetStuck(args.targetSeconds);
}

void shake(BaseActor& target, const EffectCall& call, const ShakeArguments& args) {
  target.ActorController.PlayShake(args.seconds, args.interval);
  // The target shakes in any case. The source joins in only if the row asks for it and it is an
  // actor, with the same duration and interval.
  BaseActor* source = args.shakesSource ? asActor(call.source) : nullptr;
  if (source) source->ActorController.PlayShake(args.seconds, args.interval);
}

}  // namespace

void addControlEffects(SkillEffectHandlers& handlers) {
  using enum ResEffectType;
  // The handlers are registered without repeated() or scaled(), unlike those for buffs. Each goes
  // through onTarget(), so a target that is null or not an actor is skipped before the function
  // runs, and the functions can take a reference. An interrupt has no arguments and uses the plain
  // overload; the others use the template, which reads the record from the effect's row before
  // each call.
  handlers.add({
      {Stiff, onTarget(hitStun)},
      {Interrupt, onTarget(interrupt)},
      {Stuck, onTarget(hitStop)},
      {ChangeAIGroupID, onTarget(changeAIGroup)},
      {NoiseShake, onTarget(shake)},
      {Stoic, onTarget(makeStoic)},
      {HideBody, onTarget(hide)},
  });
}

}  // namespace game
