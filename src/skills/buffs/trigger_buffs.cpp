#include "skills/buffs/trigger_buffs.h"

#include <fmt/format.h>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/buff_manager.h"
#include "entities/skill_effect.h"
#include "framework/game_manager.h"
#include "framework/timer.h"

namespace game {

// A buff's source is either its owner or an actor.
BaseEntity* TriggerBuff::source() const {
  if (SourceUid == Subject->Data->Uid) return Subject;
  return GameManager::Instance().ActorManager->GetActorByUid(SourceUid);
}

void TriggerBuff::OnCreate() {
  BaseBuff::OnCreate();
  if (const BaseActor* actor = GameManager::Instance().ActorManager->GetActorByUid(SourceUid))
    sourceData = actor->data.GetCacheSourceData(ResElementType::Physics);
  TriggerBuff::UpdateBuff();
}

void TriggerBuff::UpdateBuff() {
  if (const BaseEntity* entity = source()) sourceData.lastPosition = entity->position();
}

void TriggerBuff::ExecuteEffects() { runEffects(source(), {.CacheData = sourceData}); }

void TriggerBuff::runEffects(BaseEntity* from, const SkillEffectExpansionStruct& ext) {
  BaseBuff::ExecuteEffects();
  const int times = res->effectByStacks ? Stack : 1;
  for (std::size_t i = firstEffect_; i < res->args.size(); ++i)
    SkillEffect::MultiEvent(from, Subject, res->args.integer(i), ext, times);
}

// --- IntervalTriggerBuff ---

void IntervalTriggerBuff::OnApply() {
  BaseBuff::OnApply();
  if (res->args.integer(1) == 1) ExecuteEffects();
  nextTriggerTick_ = Timer::Instance().elapsedTime() + res->args.number(0);
}

// After a long frame, the buff catches up on the missed triggers, up to a limit.
void IntervalTriggerBuff::UpdateBuff() {
  TriggerBuff::UpdateBuff();
  constexpr int maxTriggersPerFrame = 32;
  const double now = Timer::Instance().elapsedTime();
  for (int i = 0; i < maxTriggersPerFrame && nextTriggerTick_ <= now && !hasEnded(); ++i) {
    ExecuteEffects();
    nextTriggerTick_ += res->args.number(0);
  }
}

// --- RecycleBuff ---

void RecycleBuff::OnCreate() {
  IntervalTriggerBuff::OnCreate();
  constexpr int recycleRadiusSlot = 9;
  GameManager::Instance().Misc->Common.ApplyArgumentsChange(Uid, recycleRadiusSlot, res->args.number(2));
  recycleSE_.type = ResEffectType::RecycleFallingObj;
}

// The argument is a text, so it is rebuilt only when the radius has changed.
void RecycleBuff::ExecuteEffects() {
  const float radius = GameManager::Instance().Misc->Common.RecycleRadius();
  if (recycleSE_.args.empty() || recycleSE_.args.number(0) != radius)
    recycleSE_.args = RowArguments{fmt::format("{}", radius)};
  SkillEffect::Event(Subject, nullptr, recycleSE_);
}

// --- StackTriggerBuff ---

void StackTriggerBuff::OnApply() {
  BaseBuff::OnApply();
  nextTriggerStack_ = res->args.integer(2);
}

void StackTriggerBuff::UpdateBuff() {
  TriggerBuff::UpdateBuff();
  const BaseBuff* watched = manager->FindBuff(res->args.integer(0));
  if (!watched || watched->Stack != nextTriggerStack_) return;
  // The effects may remove the watched buff, but the BuffManager keeps it in memory until its update ends.
  ExecuteEffects();
  nextTriggerStack_ = watched->Stack + res->args.integer(2);
  if (res->args.integer(1) == 1) isEnding = true;
}

// --- EndTriggerBuff and SubjectEndTriggerBuff ---

void EndTriggerBuff::OnDestroy() {
  BaseBuff::OnDestroy();
  ExecuteEffects();
}

void SubjectEndTriggerBuff::UpdateBuff() {
  if (!Subject->IsDead()) return;
  ExecuteEffects();
  isEnding = true;
}

}  // namespace game
