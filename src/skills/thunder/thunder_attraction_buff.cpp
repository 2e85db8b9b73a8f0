/*
 * Counts a delay down and then lands one strike. OnCreate() takes the values from the core,
 * UpdateBuff() moves the circle and sets isEnding after the strike, and OnClear() and OnDestroy()
 * both remove the circle.
 */
#include "skills/thunder/thunder_attraction_buff.h"

#include <utility>

#include "entities/buffs/element_const.h"
#include "framework/timer.h"
#include "presentation/effects/effect_manager.h"
#include "skills/cores/hero_core.h"

namespace game {

void ThunderAttractionBuff::OnCreate() {
  BaseBuff::OnCreate();
  const auto* core = coreOfHero<ThunderFieldCore>(CoreBuffType::ThunderField);
  // A core that has ended counts as none. No circle is played then, and vfxID_ stays -1.
  isEnding = !core || core->hasEnded();
  if (isEnding) return;
  delay_ = core->AttractionDelay();
  strike_ = {.area = {Subject->position(), core->size()}, .damage = core->damage()};
  vfxID_ = strike_.area.play(ElementVFXConst::TFieldAttractCircleVFX);
}

void ThunderAttractionBuff::UpdateBuff() {
  if (EffectNode* circle = GameManager::Instance().EffectManager->GetEffectNode(vfxID_))
    circle->setPos(Subject->position());
  delay_ -= Timer::Instance().DeltaTime();
  if (delay_ > 0) return;
  ExecuteEffects();
  isEnding = true;
}

void ThunderAttractionBuff::ExecuteEffects() {
  BaseBuff::ExecuteEffects();
  // Without this the strike would land where the enemy stood at creation.
  strike_.area.center = Subject->position();
  if (BaseActor* hero = GameManager::Instance().ActorManager->PlayerActor()) strike_.land(*hero);
}

void ThunderAttractionBuff::OnDestroy() {
  BaseBuff::OnDestroy();
  removeCircle();
}

void ThunderAttractionBuff::removeCircle() {
  // The id is given up first, so a second call can't remove by the old one.
  GameManager::Instance().EffectManager->removeEffect(std::exchange(vfxID_, -1));
}

}  // namespace game
