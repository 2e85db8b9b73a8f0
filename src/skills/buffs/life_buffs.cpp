#include "skills/buffs/life_buffs.h"

#include <cmath>

#include "actors/base_actor.h"
#include "entities/buffs/battle_misc.h"
#include "entities/to_int.h"
#include "framework/game_manager.h"
#include "framework/timer.h"

namespace game {
namespace {

const CommonMisc& inThisRun() { return GameManager::Instance().Misc->Common; }

}  // namespace

// --- from his blows ---

void Lifestealbuff::apply() {
  value_ = inThisRun().Lifesteal();
  static_cast<BaseActor&>(*Subject).data.SetAttrModified(
      Uid, EntityAttributeMap::LifeSteal, AttributeModifiedType::Flat, 0, static_cast<float>(value_));
}

void Lifestealbuff::OnApply() {
  BaseBuff::OnApply();
  apply();
}

void Lifestealbuff::UpdateBuff() {
  if (value_ != inThisRun().Lifesteal()) apply();
}

void Lifestealbuff::OnDestroy() {
  BaseBuff::OnDestroy();
  static_cast<BaseActor&>(*Subject).data.RemoveAttrModified(Uid, EntityAttributeMap::LifeSteal,
                                                            AttributeModifiedType::Flat, 0);
}

// --- by and by ---

void LifeRegenbuff::OnApply() {
  BaseBuff::OnApply();
  nextRegenTick_ = Timer::Instance().elapsedTime() + inThisRun().RegenHPInterval();
}

// While there is nothing to gain the time doesn't add up.
void LifeRegenbuff::UpdateBuff() {
  const double now = Timer::Instance().elapsedTime();
  if (now < nextRegenTick_) return;
  const int interval = inThisRun().RegenHPInterval(), percent = inThisRun().RegenHP();
  if (interval <= 0 || percent <= 0) {
    nextRegenTick_ = now + std::max(interval, 0);
    return;
  }
  BaseActor& owner = static_cast<BaseActor&>(*Subject);
  const float share = static_cast<float>(percent) / 100;
  for (; nextRegenTick_ <= now; nextRegenTick_ += interval)
    owner.reactions.OnHeal(truncated(std::ceil(share * owner.data.valueOf(EntityAttributeMap::MaxHP))),
                           SkillEffect::NoneExt);
  ExecuteEffects();
}

}  // namespace game
