/*
 * Casts by sending one summon event for each flower, and leaves the petals to the skill effect
 * behind it. One record is filled once and reused, with only the direction changed for each
 * further flower. The first flower heads for an enemy if one is found, and the others go in random
 * directions.
 */
#include "skills/wood/flower_core.h"

#include "actors/base_actor.h"
#include "engine/data/fields.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/element_const.h"
#include "framework/tables/arguments.h"
#include "presentation/audio_manager.h"

namespace game {

const engine::Fields& FlowerCoreArguments::fields() {
  using A = FlowerCoreArguments;
  static const engine::Fields list = engine::Fields::of<A>(
      CoreArguments::fields(),
      {
          {"PetalDuration", &A::PetalDuration, "seconds that a petal flies", requiredArgument},
          {"PetalShootInterval", &A::PetalShootInterval, "seconds between two petals", requiredArgument},
          {"FoundDistance", &A::FoundDistance, "how far it finds enemies", requiredArgument},
          {"RepeatInterval", &A::RepeatInterval, "seconds until a repeat", requiredArgument},
          {"TransformValue", &A::TransformValue, "the strength of the reactions that it causes", requiredArgument},
      });
  return list;
}

float FlowerCore::duration() const { return quickened(&CoreArguments::Duration, common().Duration()); }

ElementCore::Outcome FlowerCore::cast(engine::Vec3 dir) {
  // Without a flower to summon, the cast ends before any event or sound.
  if (Num() <= 0) return Outcome::Spent;

  // FlowerSummon gives several fields of the record a meaning of its own.
  SkillEffectExpansionStruct flower = hitRecord(damage());
  flower.SkillSourcePos = owner().position();
  flower.SkillTargetPos = firstDirection(dir);
  flower.Duration = duration();
  flower.Speed = PetalShootInterval();
  flower.Size = size();  // percent by which a petal grows
  flower.TransformValue = TransformValue();
  flower.TransformValue1 = PetalDuration();
  SkillEffect::Event(&owner(), nullptr, ElementConst::FlowerSummonID, flower);
  AudioManager::Instance().PlaySound(ElementVFXConst::FlowerSFX);

  // Starts at 1 because the first flower is already out: a Num() of 3 adds two here.
  for (int i = 1; i < Num(); ++i) {
    flower.SkillTargetPos = randomGroundDirection();
    SkillEffect::Event(&owner(), nullptr, ElementConst::FlowerSummonID, flower);
  }
  return Outcome::MayRepeat;
}

// An enemy on the owner's very spot gives no direction, and the flower and its petals would stand still.
engine::Vec3 FlowerCore::firstDirection(engine::Vec3 dir) {
  const engine::Vec3 center = owner().position();
  // A zero `dir` falls back to the owner's facing, so that the choice among the enemies still has
  // a direction to prefer.
  const engine::Vec3 aim = dir == engine::Vec3(0) ? owner().facing.GetActorHitDirect() : dir;
  const BaseActor* target = choice_.find(center, FoundDistance(), TargetChoice::Measure::OnGround).preferred(aim);
  // The way to the target keeps its length: from (1, 0, 1) to (4, 0, 5) it is (3, 0, 4).
  return target && target->position() != center ? target->position() - center : aim;
}

}  // namespace game
