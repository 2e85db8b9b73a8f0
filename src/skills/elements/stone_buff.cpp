/*
 * Petrifies a foe in repeated phases, and makes it take more damage until the buff is destroyed.
 * UpdateBuff drives everything: it starts a phase when one is due, deals the hit of the latest
 * application, and then advances or ends the running phase. The visual effects go from start to
 * loop to end, and onStone_ tells whether there is a phase to clean up.
 */
#include "skills/elements/stone_buff.h"

#include <utility>

#include "actors/base_actor.h"
#include "entities/buffs/element_const.h"
#include "entities/to_int.h"
#include "framework/game_manager.h"
#include "framework/tables/rows/actor_tables.h"
#include "presentation/audio_manager.h"
#include "presentation/effects/effect_manager.h"

namespace game {

void StoneBuff::OnApply() {
  BaseBuff::OnApply();
  lifetime = misc().Heavy.ExDuration();
  applied_ = false;
  setModifier(EntityAttributeMap::HurtReduce, AttributeModifiedType::Flat, -misc().Heavy.ExDamageReduce());
  AudioManager::Instance().PlaySound(ElementVFXConst::StoneSFX);
}

void StoneBuff::UpdateBuff() {
  const double now = Timer::Instance().elapsedTime();
  // The tick starts at zero, so the first update begins a phase at once. OnApply leaves it alone,
  // so a new application doesn't bring the next phase forward.
  if (nextPhaseTick_ <= now) {
    ExecuteEffects();
    nextPhaseTick_ = now + misc().Heavy.ExStoneInterval();
  }
  if (!std::exchange(applied_, true))
    runAsHero(ElementConst::StoneDamageID, Subject,
              reactionHit(ResElementType::Earth, misc().Heavy.ExDamage() * value_));
  if (onStone_) updatePhase();
}

void StoneBuff::OnDestroy() {
  BaseBuff::OnDestroy();
  removeModifier(EntityAttributeMap::HurtReduce, AttributeModifiedType::Flat);
  // The buff can end in the middle of a phase, and its loop would then stay on the foe.
  if (onStone_) endPhase();
}

// --- a phase ---

float StoneBuff::phaseSeconds() const {
  const HeavyMisc& block = misc().Heavy;
  float percent = block.ExNormalStone();
  if (owner().data.res.actorType == ResActorType::Elite) percent = block.ExEliteStone();
  if (owner().data.res.actorType == ResActorType::Boss) percent = block.ExBossStone();
  // The share is in percent: a duration of 2 seconds at 50 percent gives 1 second.
  return block.ExStoneDuration() * percent / 100;
}

void StoneBuff::ExecuteEffects() {
  BaseBuff::ExecuteEffects();
  const float seconds = phaseSeconds();
  // The seconds are turned into whole milliseconds, so 1.5 becomes 1500.
  owner().reactions.Stiff(truncated(seconds * 1000));
  if (!owner().data.res.stiffable) return;  // It walks on, so no slabs close round it.
  onStone_ = true;
  stoneEndTick_ = Timer::Instance().elapsedTime() + seconds;
  Subject->RemoveEffect(vfxID_);  // The previous phase may not be over, and its loop would never end.
  vfxID_ = Subject->PlayEffect(ElementVFXConst::StoneStartVFX, Subject->onBody());
}

void StoneBuff::updatePhase() {
  if (stoneEndTick_ <= Timer::Instance().elapsedTime()) return endPhase();
  // A missing node means that the start effect has run out. The loop's id then replaces it, so the
  // next update finds a node and starts no second loop.
  if (!GameManager::Instance().EffectManager->GetEffectNode(vfxID_))
    vfxID_ = Subject->PlayEffect(ElementVFXConst::StoneVFX, Subject->onBody());
}

void StoneBuff::endPhase() {
  Subject->RemoveEffect(vfxID_);
  Subject->PlayEffect(ElementVFXConst::StoneEndVFX, Subject->onBody());
  onStone_ = false;
}

}  // namespace game
