/*
 * Gives buffs to actors and takes them away, as the rows of skill effects demand. Each effect has
 * a record that describes its arguments and a function that acts on the target, or on the
 * opponents around the source; addBuffEffects() ties both to an effect type. Both giving functions
 * also pass the source's cached stats if no actor stands behind the call, and start the reaction
 * of a buff that is an element status.
 */
#include "actors/base_actor.h"
#include "engine/data/fields.h"
#include "entities/buffs/base_buff.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/effect_type.h"
#include "skills/effects/families.h"
#include "skills/elements/element_status.h"

namespace game {
namespace {

// Shared by the records below, so that each must name a buff, and one from the ResBuff table.
constexpr engine::FieldRule buffRow{.required = true, .refersTo = "ResBuff"};

struct BuffArguments {
  int buff = 0, count = 1;
  static const engine::Fields& fields() {
    using A = BuffArguments;
    static const engine::Fields list = engine::Fields::of<A>({
        {"buff", &A::buff, "what the target gets", buffRow},
        {"count", &A::count, "how often"},
    });
    return list;
  }
};

struct RangeBuffArguments {
  // For a square only the width counts, but the depth must be given all the same.
  int shape = 0;
  float width = 0, depth = 0;
  int buff = 0, count = 1;
  static const engine::Fields& fields() {
    using A = RangeBuffArguments;
    static const engine::Fields list = engine::Fields::of<A>({
        {"shape", &A::shape, areaShapeHelp, requiredArgument},
        {"width", &A::width, "how far the area reaches to each side", requiredArgument},
        {"depth", &A::depth, "how far it reaches to the front and back", requiredArgument},
        {"buff", &A::buff, "what each opponent in it gets", buffRow},
        {"count", &A::count, "how often"},
    });
    return list;
  }
};

struct RemoveBuffArguments {
  int buff = 0, count = 1;
  static const engine::Fields& fields() {
    using A = RemoveBuffArguments;
    static const engine::Fields list = engine::Fields::of<A>({
        {"buff", &A::buff, "what the target loses", buffRow},
        {"count", &A::count, "how many, the newest first; 0 for all"},
    });
    return list;
  }
};

struct RemoveBuffStackArguments {
  int buff = 0, stacks = 1;
  static const engine::Fields& fields() {
    using A = RemoveBuffStackArguments;
    static const engine::Fields list = engine::Fields::of<A>({
        {"buff", &A::buff, "what loses stacks", buffRow},
        {"stacks", &A::stacks, "how many"},
    });
    return list;
  }
};

struct RemoveBuffByTagArguments {
  ResBuffTagType tag = ResBuffTagType::None;
  int count = 1;
  static const engine::Fields& fields() {
    using A = RemoveBuffByTagArguments;
    static const engine::Fields list = engine::Fields::of<A>({
        {"tag", &A::tag, "the tag of what the target loses", requiredArgument},
        {"count", &A::count, "how many, the newest first; 0 for all"},
    });
    return list;
  }
};

// A buff's source is an actor. If that is gone, or a summon acts for it, its cached stats stand in for it.
const CacheSourceData* goneSourceOf(const EffectCall& call) {
  // The result points into the call's own record and isn't a copy.
  return asActor(call.source) ? nullptr : &call.ext.CacheData;
}

// Only an actor, or a null source, can apply a buff. Flying objects and summons can't.
void giveBuff(BaseActor& target, const EffectCall& call, const BuffArguments& args) {
  // A null source passes, and the cached stats then speak for it. A source that exists but isn't
  // an actor ends the call.
  if (call.source && !asActor(call.source)) return;
  const ResBuff* row = ResourcesManager::Instance().GetResBuff(args.buff);
  // An unknown buff leaves nothing to do, as does a count of zero or less.
  for (int left = row ? args.count : 0; left > 0; --left) {
    BaseBuff* buff = target.reactions.AddBuff(call.source, *row, goneSourceOf(call));
    // AddBuff() may give null, which both branches tolerate. A status takes the whole hit record,
    // while another buff gets the two transform values, and only if the record asks for it.
    if (auto* status = dynamic_cast<ElementStatus*>(buff))
      status->startReaction(call.ext);
    else if (buff && call.ext.Transform)
      buff->SetValue(call.ext.TransformValue, call.ext.TransformValue1);
  }
}

void giveBuffAround(const EffectCall& call, const RangeBuffArguments& args) {
  const ResBuff* row = ResourcesManager::Instance().GetResBuff(args.buff);
  if (!row) return;
  // The function multiplies by call.times itself, as it is registered with scaled() and not with
  // repeated(). With 2 times and a count of 3, each opponent gets the buff 6 times.
  const int count = call.times * args.count;
  // A size in the hit record replaces both width and depth, for example when a core has its own
  // size.
  const engine::Vec2 size =
      call.ext.Size != 0 ? engine::Vec2(call.ext.Size) : engine::Vec2(args.width, args.depth);
  onOpponentsAround(call, args.shape, size, [&](BaseActor& target) {
    for (int i = 0; i < count; ++i) {
      // Unlike giveBuff(), this accepts a source that isn't an actor: AddBuff() then gets null as
      // the source, along with the cached stats.
      BaseBuff* buff = target.reactions.AddBuff(asActor(call.source), *row, goneSourceOf(call));
      if (auto* status = dynamic_cast<ElementStatus*>(buff)) status->startReaction(call.ext);
    }
  });
}

void removeBuff(BaseActor& target, const EffectCall&, const RemoveBuffArguments& args) {
  target.reactions.RemoveBuff(args.buff, args.count);
}
void removeBuffStack(BaseActor& target, const EffectCall&, const RemoveBuffStackArguments& args) {
  target.reactions.RemoveBuffStack(args.buff, args.stacks);
}
void removeBuffByTag(BaseActor& target, const EffectCall&, const RemoveBuffByTagArguments& args) {
  target.reactions.RemoveBuffByTag(static_cast<int>(args.tag), args.count);
}

}  // namespace

// onTarget() skips targets that aren't actors. The range effect goes without it, because it finds
// its own targets and needs none in the call.
void addBuffEffects(SkillEffectHandlers& handlers) {
  using enum ResEffectType;
  handlers.add({
      {Buff, repeated(onTarget(giveBuff))},
      {RemoveBuff, repeated(onTarget(removeBuff))},
      {RemoveBuffStack, repeated(onTarget(removeBuffStack))},
      {RemoveBuffByTag, repeated(onTarget(removeBuffByTag))},
      {RangeBuff, scaled(effectKind(giveBuffAround))},
  });
}

}  // namespace game
