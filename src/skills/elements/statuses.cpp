/*
 * Runs the elemental statuses: what each does to its foe while it lasts, and how it turns into a
 * reaction. OnApply sets the lifetime anew from the tables, and burn and toxic also hurt from
 * UpdateBuff when their schedule is due. Transform uses a status up, by ending burn's lifetime or
 * by taking stacks from the others, and then runs the reaction's effect on the same foe with a
 * context made from the given value.
 */
#include "skills/elements/statuses.h"

#include <algorithm>

#include "engine/core/log.h"
#include "entities/base_entity.h"
#include "entities/buffs/element_const.h"
#include "entities/entity_data.h"
#include "framework/event_system.h"

namespace game {

// --- burn ---

void BurnBuff::OnCreate() {
  BaseBuff::OnCreate();
  ticks_.interval = misc().Burn.Interval();
}

void BurnBuff::OnApply() {
  BaseBuff::OnApply();
  lifetime = misc().Burn.Duration();
  generateNext();
}

void BurnBuff::UpdateBuff() {
  if (!ticks_.isDue()) return;
  engine::logDebug("interval:{}", ticks_.interval);
  ExecuteEffects();
  ticks_.restart();
}

void BurnBuff::ExecuteEffects() {
  BaseBuff::ExecuteEffects();
  runAsHero(ElementConst::BurnDamageID, Subject,
            {.AttackEnhance = misc().Burn.Damage(), .ElementType = ResElementType::Fire, .ForbidCrit = true});
}

void BurnBuff::Transform(float value) {
  // Zero marks a burn that has already been used up, so a second call before the next application
  // starts no second reaction.
  if (lifetime == 0) return;
  lifetime = 0;
  runAsHero(ElementConst::SuperconductionBuffID, Subject, transformContext(value));
}

// --- electrification ---

void ElectrificationBuff::OnApply() {
  BaseBuff::OnApply();
  const Electrification& block = misc().Electrification;
  lifetime = block.Duration();
  generateNext();
  // The value is worked out from the whole stack count at each application: a flat value of 10, a
  // ratio of 0.5 and 3 stacks give -15.
  setModifier(EntityAttributeMap::ThunderReduce, AttributeModifiedType::Flat,
              -block.ThunderReduceFlat() * static_cast<float>(Stack) * block.ThunderReduceRatio());
}

void ElectrificationBuff::OnDestroy() {
  BaseBuff::OnDestroy();
  removeModifier(EntityAttributeMap::ThunderReduce, AttributeModifiedType::Flat);
}

void ElectrificationBuff::Transform(float value) {
  // The reaction depends on the stack: if none could be consumed, nothing runs.
  if (consumeStack()) runAsHero(ElementConst::StoneBuffID, Subject, transformContext(value));
}

// --- heavy ---

void HeavyBuff::OnApply() {
  BaseBuff::OnApply();
  lifetime = misc().Heavy.Duration();
  setModifier(EntityAttributeMap::Movespeed, AttributeModifiedType::Ratio,
              -static_cast<float>(misc().Heavy.MoveSlow()));
  generateNext();
}

void HeavyBuff::OnDestroy() {
  BaseBuff::OnDestroy();
  removeModifier(EntityAttributeMap::Movespeed, AttributeModifiedType::Ratio);
}

void HeavyBuff::Transform(float value) {
  if (!consumeStack()) return;
  SkillEffectExpansionStruct ext = transformContext(value);
  ext.SkillTargetPos = Subject->position();
  // GrowthBuff reads the same table value for the radius of its waves, so the summon and its
  // strikes agree in size.
  ext.Size = misc().Parasitic.ExSize();
  runAsHero(ElementConst::GrowthSummonID, Subject, ext);
}

// --- parasitic ---

void ParasiticBuff::OnApply() {
  BaseBuff::OnApply();
  lifetime = misc().Parasitic.Duration();
  generateNext();
}

void ParasiticBuff::Transform(float value) {
  if (consumeStack()) runAsHero(ElementConst::PoisonSpiritBuffID, Subject, transformContext(value));
}

// --- toxic ---

void ToxicBuff::OnCreate() {
  BaseBuff::OnCreate();
  maxStacks = misc().Toxic.MaxStack();
  ticks_.interval = misc().Toxic.Interval();
  // The interval starts at creation, because OnApply already deals damage without waiting for a
  // tick.
  ticks_.restart();
}

void ToxicBuff::OnApply() {
  BaseBuff::OnApply();
  lifetime = misc().Toxic.Duration();
  ExecuteEffects();
  generateNext();
}

void ToxicBuff::UpdateBuff() {
  if (!ticks_.isDue()) return;
  ExecuteEffects();
  ticks_.restart();
}

void ToxicBuff::ExecuteEffects() {
  BaseBuff::ExecuteEffects();
  runAsHero(ElementConst::ToxicDamageID, Subject,
            {.AttackEnhance = misc().Toxic.Damage() * static_cast<float>(Stack),
             .ElementType = ResElementType::Poison,
             .ForbidCrit = !misc().Toxic.Crit()});
}

// The deflagration is as strong as the number of stacks that it uses up.
void ToxicBuff::Transform(float value) {
  // Without a hero the stacks must stay, as they would otherwise be spent on a reaction that
  // nobody can cause.
  if (Stack == 0 || !hero()) return;
  // With a need of 3, a count of 5 leaves 2 stacks, and a count of 2 is used up entirely.
  const int used = std::min(Stack, misc().Burn.ExStackNeed());
  Stack -= used;
  // The stacks were changed directly, so the icon has to be told the new count here.
  EventSystem::Instance().PostEvent(EventType::BuffIcon, {Subject->Data->Uid, Uid, res->iconPath, Stack});
  SkillEffectExpansionStruct ext = transformContext(value);
  ext.TransformValue1 = static_cast<float>(used);
  runAsHero(ElementConst::DeflagrationBuffID, Subject, ext);
}

}  // namespace game
