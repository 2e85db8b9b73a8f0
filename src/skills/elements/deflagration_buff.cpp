/*
 * Sets off fire blasts around the buff's subject for as long as the buff lasts. OnCreate and
 * OnApply read the interval, size and duration, SetValue adds the strength, and UpdateBuff calls
 * ExecuteEffects whenever the schedule is due. SetValue must come after OnCreate, which would
 * overwrite the scaled size.
 */
#include "skills/elements/deflagration_buff.h"

#include "entities/buffs/element_const.h"
#include "presentation/audio_manager.h"
#include "skills/cores/strike_area.h"

namespace game {

void DeflagrationBuff::OnCreate() {
  BaseBuff::OnCreate();
  blasts_.interval = misc().Burn.ExInterval();
  size_ = misc().Burn.ExSize();
}

void DeflagrationBuff::OnApply() {
  BaseBuff::OnApply();
  lifetime = misc().Burn.ExDuration();
}

void DeflagrationBuff::SetValue(float value, float stacks) {
  size_ *= value;
  // With value 1.5 and 2 stacks, the radius grows by half and the damage factor becomes 3.
  damage_ = value * stacks;
}

void DeflagrationBuff::UpdateBuff() {
  if (!blasts_.isDue()) return;
  ExecuteEffects();
  blasts_.restart();
}

void DeflagrationBuff::ExecuteEffects() {
  BaseBuff::ExecuteEffects();
  const StrikeArea blast{Subject->position(), size_};
  blast.play(ElementVFXConst::DeflagrationVFX);
  // The blast is visible even without a hero, but the sound and the damage need one.
  if (!hero()) return;
  AudioManager::Instance().PlaySound(ElementVFXConst::DeflagrationSFX);
  const SkillEffectExpansionStruct hit = reactionHit(ResElementType::Fire, misc().Burn.ExDamage() * damage_);
  blast.forEachEnemy([&](BaseActor& enemy) { runAsHero(ElementConst::DeflagrationDamageID, &enemy, hit); });
}

}  // namespace game
