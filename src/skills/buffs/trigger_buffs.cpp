#include "skills/buffs/trigger_buffs.h"

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "entities/buffs/buff_manager.h"
#include "entities/skill_effect.h"
#include "framework/game_manager.h"
#include "framework/timer.h"

namespace game {
namespace {

// Whoever brought it is an actor, or its owner himself.
BaseEntity* sourceOf(const BaseBuff& buff) {
  if (buff.SourceUid == buff.Subject->Data->Uid) return buff.Subject;
  return GameManager::Instance().ActorManager->GetActorByUid(buff.SourceUid);
}

}  // namespace

void TriggerBuff::ExecuteEffects() {
  BaseBuff::ExecuteEffects();
  const int times = res->effectByStacks ? Stack : 1;
  for (std::size_t i = firstEffect_; i < res->args.size(); ++i)
    SkillEffect::MultiEvent(sourceOf(*this), Subject, res->args.whole(i), SkillEffect::NoneExt, times);
}

// --- every few seconds ---

void IntervalTriggerBuff::OnApply() {
  BaseBuff::OnApply();
  if (res->args.whole(1) == 1) ExecuteEffects();
  nextTriggerTick_ = Timer::Instance().elapsedTime() + res->args.number(0);
}

// A long frame makes up for all that it has missed, within reason.
void IntervalTriggerBuff::UpdateBuff() {
  constexpr int mostInAFrame = 32;
  const double now = Timer::Instance().elapsedTime();
  for (int i = 0; i < mostInAFrame && nextTriggerTick_ <= now && !hasEnded(); ++i) {
    ExecuteEffects();
    nextTriggerTick_ += res->args.number(0);
  }
}

// --- when another buff has added up ---

void StackTriggerBuff::OnApply() {
  BaseBuff::OnApply();
  nextTriggerStack_ = res->args.whole(2);
}

void StackTriggerBuff::UpdateBuff() {
  const BaseBuff* watched = manager->FindBuff(res->args.whole(0));
  if (!watched || watched->Stack != nextTriggerStack_) return;
  ExecuteEffects();  // they may take stacks away, or all of it: it stays in memory until the manager is through
  nextTriggerStack_ = watched->Stack + res->args.whole(2);
  if (res->args.whole(1) == 1) isEnding = true;
}

// --- at an end ---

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
