#include "skills/thunder/thunder_attraction_buff.h"

#include <utility>

#include "entities/buffs/element_const.h"
#include "framework/timer.h"
#include "presentation/effects/effect_manager.h"

namespace game {
namespace {

const ThunderFieldCore* fieldCoreOfHero() {
  const BaseActor* hero = GameManager::Instance().ActorManager->PlayerActor();
  const BaseCoreBuff* core = hero ? hero->BuffManager.GetCoreBuff(CoreBuffType::ThunderField) : nullptr;
  return core && !core->hasEnded() ? dynamic_cast<const ThunderFieldCore*>(core) : nullptr;
}

}  // namespace

void ThunderAttractionBuff::OnCreate() {
  BaseBuff::OnCreate();
  const ThunderFieldCore* core = fieldCoreOfHero();
  isEnding = !core;
  if (!core) return;
  delay_ = core->AttractionDelay();
  strike_ = {.area = {Subject->position(), core->size()}, .damage = core->damage()};
  vfxID_ = strike_.area.play(ElementVFXConst::TFieldAttractCircleVFX);
}

void ThunderAttractionBuff::UpdateBuff() {
  isEnding = !fieldCoreOfHero();
  if (isEnding) return;
  if (EffectNode* circle = GameManager::Instance().EffectManager->GetEffectNode(vfxID_))
    circle->setPos(Subject->position());
  delay_ -= Timer::Instance().DeltaTime();
  if (delay_ > 0) return;
  ExecuteEffects();
  isEnding = true;
}

void ThunderAttractionBuff::ExecuteEffects() {
  BaseBuff::ExecuteEffects();
  strike_.area.center = Subject->position();
  if (BaseActor* hero = GameManager::Instance().ActorManager->PlayerActor()) strike_.land(*hero);
}

void ThunderAttractionBuff::OnDestroy() {
  BaseBuff::OnDestroy();
  removeCircle();
}

void ThunderAttractionBuff::removeCircle() {
  GameManager::Instance().EffectManager->removeEffect(std::exchange(vfxID_, -1));
}

}  // namespace game
