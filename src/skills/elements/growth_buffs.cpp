/*
 * Turns a growth pool into repeated waves that slow and hurt the enemies inside it. GrowthBuff
 * takes its size and strength at creation, and each due wave runs the thorn effect on the enemies
 * around the pool with that strength in its context. ThornBuff slows its foe until it is
 * destroyed, and deals its damage in an update, not in OnApply.
 */
#include "skills/elements/growth_buffs.h"

#include <utility>

#include "combat/summons/area_summons.h"
#include "entities/buffs/element_const.h"
#include "presentation/audio_manager.h"
#include "skills/cores/strike_area.h"

namespace game {

// --- growth ---

void GrowthBuff::OnCreate() {
  BaseBuff::OnCreate();
  waves_.interval = misc().Parasitic.ExInterval();
  size_ = misc().Parasitic.ExSize();
  if (const auto* pool = dynamic_cast<const PoisonFog*>(Subject)) value_ = pool->TValue;
}

void GrowthBuff::OnApply() {
  BaseBuff::OnApply();
  if (auto* summon = dynamic_cast<BaseSummon*>(Subject)) summon->data.LifeTime = misc().Parasitic.ExDuration();
}

void GrowthBuff::UpdateBuff() {
  // Without a hero the wave is put off, not lost: the schedule isn't restarted, so it stays due.
  if (!waves_.isDue() || !hero()) return;
  const SkillEffectExpansionStruct ext{.Size = size_, .Transform = true, .TransformValue = value_};
  StrikeArea{Subject->position(), size_}.forEachEnemy(
      [&](BaseActor& enemy) { runAsHero(ElementConst::GrowthThornBuffID, &enemy, ext); });
  waves_.restart();
}

// --- thorn ---

void ThornBuff::OnApply() {
  BaseBuff::OnApply();
  lifetime = misc().Parasitic.ExMoveSlowDuration();
  applied_ = false;
  setModifier(EntityAttributeMap::Movespeed, AttributeModifiedType::Ratio, -misc().Parasitic.ExMoveSlow());
  AudioManager::Instance().PlaySound(ElementVFXConst::GrowthHitSFX);
}

void ThornBuff::UpdateBuff() {
  // The exchange lets one update through for each application, since OnApply clears the flag
  // again.
  if (std::exchange(applied_, true)) return;
  runAsHero(ElementConst::GrowthDamageID, Subject,
            reactionHit(ResElementType::Wood, misc().Parasitic.ExDamage() * value_));
}

void ThornBuff::OnDestroy() {
  BaseBuff::OnDestroy();
  removeModifier(EntityAttributeMap::Movespeed, AttributeModifiedType::Ratio);
}

}  // namespace game
