/*
 * Delays a strike on a chosen spot and then lands it on the enemies there. A cast only queues the
 * strike, with the damage and size of that moment. Each update of the queue compares the game time
 * with the strike's due time and lands it once that has passed. The hits go out through
 * SkillEffect, with the owner as their source.
 */
#include "skills/thunder/thunder_field_core.h"

#include "engine/data/fields.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/element_const.h"
#include "framework/tables/arguments.h"
#include "framework/timer.h"
#include "presentation/audio_manager.h"
#include "presentation/camera/screen_effect.h"

namespace game {

const engine::Fields& ThunderFieldCoreArguments::fields() {
  using A = ThunderFieldCoreArguments;
  static const engine::Fields list = engine::Fields::of<A>(
      CoreArguments::fields(),
      {
          {"AttractionDelay", &A::AttractionDelay, "seconds from the strike to the second one", requiredArgument},
          {"FoundDistance", &A::FoundDistance, "how far it finds enemies", requiredArgument},
          {"RepeatInterval", &A::RepeatInterval, "seconds until a repeat", requiredArgument},
          {"Transform", &A::Transform, "has no effect", requiredArgument},
      });
  return list;
}

float ThunderFieldCore::speed() const { return raised(&CoreArguments::Speed, common().Speed()); }

ElementCore::Outcome ThunderFieldCore::cast(engine::Vec3 dir) {
  // With the clock at 10 and a speed() of 0.5, the strike lands in the first update after 10.5.
  tfields_.add() = {.strike = {.area = {search().spot(dir), size()}, .damage = damage(), .leavesAttraction = true},
                    .triggerTick = Timer::Instance().elapsedTime() + speed()};
  return Outcome::MayRepeat;
}

// Must not run again once IsDone() is true: it does not check isDone first, so a further call
// would land the strike twice.
void TField::Update(BaseActor& owner) {
  isDone = Timer::Instance().elapsedTime() > triggerTick;
  if (isDone) strike.land(owner);
}

void ThunderStrike::land(BaseActor& source) const {
  area.play(ElementVFXConst::TFieldCircleVFX);
  area.play(ElementVFXConst::TFieldHitVFX);
  const SkillEffectExpansionStruct hit{.AttackEnhance = damage, .ElementType = ResElementType::Thunder};
  area.forEachEnemy([&](BaseActor& enemy) {
    SkillEffect::Event(&source, &enemy, ElementConst::ElectrificationBuffID, hit);
    SkillEffect::Event(&source, &enemy, ElementConst::ThunderFieldDamageID, hit);
    if (leavesAttraction) SkillEffect::Event(&source, &enemy, ElementConst::ThunderAttractionDebuffID, hit);
  });
  // The sound and the shake come once for a strike, even if it hits nobody.
  AudioManager::Instance().PlaySound(ElementVFXConst::ThunderFieldSFX);
  ScreenEffect::Event(ElementConst::TFieldScreenShake);
}

}  // namespace game
