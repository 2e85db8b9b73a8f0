/*
 * Gives actors life steal and periodic healing whose strength comes from the run's common
 * parameters and not from the buff's own record. Both buffs look the parameters up again on
 * update, so a change made during a fight reaches buffs that are already active.
 */
#include "skills/buffs/life_buffs.h"

#include <cmath>

#include "actors/base_actor.h"
#include "entities/buffs/battle_misc.h"
#include "entities/to_int.h"
#include "framework/game_manager.h"
#include "framework/timer.h"

namespace game {
namespace {

const CommonMisc& commonMisc() { return GameManager::Instance().Misc->Common; }

}  // namespace

// --- life steal ---

void Lifestealbuff::apply() {
  value_ = commonMisc().Lifesteal();
  static_cast<BaseActor&>(*Subject).data.SetAttrModified(
      Uid, EntityAttributeMap::LifeSteal, AttributeModifiedType::Flat, 0, static_cast<float>(value_));
}

void Lifestealbuff::OnApply() {
  BaseBuff::OnApply();
  apply();
}

void Lifestealbuff::UpdateBuff() {
  // value_ is what was last applied. Comparing it avoids setting the modifier again on updates
  // where nothing changed.
  if (value_ != commonMisc().Lifesteal()) apply();
}

void Lifestealbuff::OnDestroy() {
  BaseBuff::OnDestroy();
  static_cast<BaseActor&>(*Subject).data.RemoveAttrModified(Uid, EntityAttributeMap::LifeSteal,
                                                            AttributeModifiedType::Flat, 0);
}

// --- regeneration ---

void LifeRegenbuff::OnApply() {
  BaseBuff::OnApply();
  nextRegenTick_ = Timer::Instance().elapsedTime() + commonMisc().RegenHPInterval();
}

// Ticks don't accumulate while the regeneration amount or interval is zero.
void LifeRegenbuff::UpdateBuff() {
  const double now = Timer::Instance().elapsedTime();
  if (now < nextRegenTick_) return;
  const int interval = commonMisc().RegenHPInterval(), percent = commonMisc().RegenHP();
  // Also protects the loop below, which would never end with an interval of 0. Moving the due time
  // on from `now` means that the skipped time isn't healed later.
  if (interval <= 0 || percent <= 0) {
    nextRegenTick_ = now + std::max(interval, 0);
    return;
  }
  BaseActor& owner = static_cast<BaseActor&>(*Subject);
  const float fraction = static_cast<float>(percent) / 100;
  // Makes up for each tick missed since the last update: due at 10 with an interval of 5, an
  // update at 21 heals for 10, 15 and 20, and leaves 25. Healing is rounded up, so 3% of 150 HP
  // gives 5.
  for (; nextRegenTick_ <= now; nextRegenTick_ += interval)
    owner.reactions.OnHeal(truncated(std::ceil(fraction * static_cast<float>(owner.data.MaxHP()))),
                           SkillEffect::NoneExt);
  ExecuteEffects();
}

}  // namespace game
