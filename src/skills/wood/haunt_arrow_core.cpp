/*
 * Builds the record for one arrow and keeps count of the stored uses. cast() picks a target and an
 * aim, fills a hit record from the core's getters and hands it to SkillEffect::Event, while
 * advance() gives charges back. Both sides meet only in charge_ and cd: a use lowers charge_
 * through spendCharge(), and advance() raises it again.
 */
#include "skills/wood/haunt_arrow_core.h"

#include "actors/actions/actor_action.h"
#include "actors/base_actor.h"
#include "engine/data/fields.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/element_const.h"
#include "framework/tables/arguments.h"
#include "presentation/audio_manager.h"

namespace game {

const engine::Fields& HauntArrowCoreArguments::fields() {
  using A = HauntArrowCoreArguments;
  static const engine::Fields list = engine::Fields::of<A>(
      CoreArguments::fields(),
      {
          {"FoundDistance", &A::FoundDistance, "how far it finds enemies", requiredArgument},
          {"RepeatInterval", &A::RepeatInterval, "seconds until a repeat", requiredArgument},
          {"TransformValue", &A::TransformValue, "the strength of the reactions that it causes", requiredArgument},
          {"MaxCharge", &A::MaxCharge, "how many uses it stores, besides the first", requiredArgument},
      });
  return list;
}

float HauntArrowCore::duration() const { return raised(&CoreArguments::Duration, common().Duration()); }
float HauntArrowCore::speed() const { return raised(&CoreArguments::Speed, common().Speed()); }

// Without an enemy in range, the arrow is fired all the same.
ElementCore::Outcome HauntArrowCore::cast(engine::Vec3 dir) {
  const BaseActor* target = search().preferred(dir);
  // A zero direction means no aim was given, so the owner's facing is used. The target search
  // above still gets the raw direction, zero included.
  const engine::Vec3 aim = dir == engine::Vec3(0) ? owner().facing.GetActorHitDirect() : dir;
  SkillEffectExpansionStruct arrow = hitRecord(damage());
  arrow.Duration = duration();
  arrow.Speed = speed();
  arrow.Size = size();  // percent by which it grows
  arrow.ActionExtendStruct = ActorAction::GetActionExtendStruct(ResEmitDecisionType::Direct, aim, {0, 0, 0});
  arrow.Transform = true;
  arrow.TransformValue = TransformValue();
  // A Uid of 0 stands for no target.
  arrow.SkillTargetActorUid = target ? target->data.Uid : 0;
  SkillEffect::Event(&owner(), nullptr, ElementConst::HauntArrowBulletID, arrow);
  AudioManager::Instance().PlaySound(ElementVFXConst::HauntArrowSFX);
  return Outcome::MayRepeat;
}

void HauntArrowCore::advance() {
  // The cooldown restarts only while there is room for more. With MaxCharge() at 3 and charge_ at
  // 1, the first call after the cooldown gives 2 and sets cd, the next one gives 3 and leaves cd
  // alone.
  if (cd > 0 || charge_ >= MaxCharge()) return;
  if (++charge_ < MaxCharge()) cd = CD();
}

}  // namespace game
