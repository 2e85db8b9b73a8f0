#include "skills/thunder/thunder_field_core.h"

#include "entities/buffs/battle_misc.h"
#include "entities/buffs/element_const.h"
#include "framework/timer.h"
#include "presentation/audio_manager.h"
#include "presentation/camera/screen_effect.h"

namespace game {

float ThunderFieldCore::speed() const { return raised(Speed, common().Speed()); }

ElementCore::Outcome ThunderFieldCore::cast(engine::Vec3 dir) {
  tfields_.add() = {.strike = {.area = {search().spot(dir), size()}, .damage = damage(), .leavesAttraction = true},
                    .triggerTick = Timer::Instance().elapsedTime() + speed()};
  return Outcome::MayRepeat;
}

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
  AudioManager::Instance().PlaySound(ElementVFXConst::ThunderFieldSFX);
  ScreenEffect::Event(ElementConst::TFieldScreenShake);
}

}  // namespace game
