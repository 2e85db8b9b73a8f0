/*
 * Deals one thunder hit, scaled by the value from SetValue, in the first update. The flag is set
 * before the hero is checked and is never cleared, so a hit without a hero isn't made up for
 * later.
 */
#include "skills/elements/superconduction_buff.h"

#include <utility>

#include "entities/buffs/element_const.h"
#include "presentation/audio_manager.h"

namespace game {

void SuperconductionBuff::UpdateBuff() {
  if (!std::exchange(applied_, true)) ExecuteEffects();
}

void SuperconductionBuff::ExecuteEffects() {
  BaseBuff::ExecuteEffects();
  if (!hero()) return;
  AudioManager::Instance().PlaySound(ElementVFXConst::SuperconductionSFX);
  runAsHero(ElementConst::SuperconductionDamageID, Subject,
            reactionHit(ResElementType::Thunder, misc().Electrification.ExDamage() * damage_));
}

}  // namespace game
