/*
 * Casts rains of meteors, and deals the damage when one of them strikes. A cast only settles where
 * the first meteor goes, and hands this to a new MeteorRain, which copies what it needs from the
 * core. The core then advances its rains, and an exploding meteor calls back into MeteorHurt for
 * each enemy in its area.
 */
#include "skills/fire/fire_core.h"

#include "engine/data/fields.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/element_const.h"
#include "framework/tables/arguments.h"

namespace game {

const engine::Fields& FireCoreArguments::fields() {
  using A = FireCoreArguments;
  static const engine::Fields list = engine::Fields::of<A>(
      CoreArguments::fields(),
      {
          {"Advanced", &A::Advanced, "above 0: big meteors, which hit twice and wound", requiredArgument},
          {"TraceSpeed", &A::TraceSpeed, "how far the aim follows its target in each frame", requiredArgument},
          {"FoundDistance", &A::FoundDistance, "how far it finds enemies", requiredArgument},
          {"RepeatInterval", &A::RepeatInterval, "seconds until a repeat", requiredArgument},
          {"Transform", &A::Transform, "has no effect", requiredArgument},
      });
  return list;
}

float FireCore::speed() const { return quickened(&CoreArguments::Speed, common().Speed()); }

ElementCore::Outcome FireCore::cast(engine::Vec3 dir) {
  using enum TargetChoice::Measure;
  const bool isAimed = dir != engine::Vec3{0, 0, 0};
  TargetChoice& choice = search();
  MeteorRain::FirstAim first;
  // An aimed cast without a target falls on an empty spot in that direction. Without an aim, the
  // choice stays blank and the rain searches for itself.
  if (const BaseActor* target = choice.preferred(dir, isAimed ? OnGround : InSpace))
    first.targetID = target->data.Uid;
  else if (isAimed)
    first.forcepos = choice.emptySpot(dir);
  meteorRains_.add().start(*this, first);
  return Outcome::MayRepeat;
}

// Unlike the other values of a rain, the damage is read at each hit.
void FireCore::MeteorHurt(BaseActor& target, bool isAdvanced) const {
  using namespace ElementConst;
  SkillEffectExpansionStruct hit = hitRecord(damage());
  hit.AppliedOnWound = true;
  for (const int effect : {BurnBuffID, MeteorID}) SkillEffect::Event(Subject, &target, effect, hit);
  if (!isAdvanced) return;
  // With the loop above, an advanced meteor runs four effects on its target in this order:
  // BurnBuffID, MeteorID, MeteorID again, MeteorBuffID.
  for (const int effect : {MeteorID, MeteorBuffID}) SkillEffect::Event(Subject, &target, effect, hit);
}

}  // namespace game
