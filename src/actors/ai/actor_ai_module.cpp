#include "actors/ai/actor_ai_module.h"

#include <utility>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/core/log.h"
#include "framework/game_config.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/ai_tables.h"
#include "framework/timer.h"

namespace game {

static std::string_view nameOf(AIState state) {
  constexpr std::string_view names[] = {"None", "Using", "Normal", "Wait", "Special"};
  return names[static_cast<std::size_t>(state)];
}

void ActorAIModule::Awake() {
  state_.enabled = !subject_.data.IsPlayer;
  SetAIGroupID(subject_.data.res.AIGroupID);
}

void ActorAIModule::Reset() {
  AIMoveHub.Reset();
  AIActionHub.Reset();
  state_ = {};
}

// The current AI state and action continue.
void ActorAIModule::SetAIGroupID(int groupID) {
  if (!state_.enabled) return;
  state_.CurResAIGroup = groupID > 0 ? ResourcesManager::Instance().GetResAIGroup(groupID) : nullptr;
  if (state_.CurResAIGroup) {
    AIMoveHub.SetAIMoveConfig(state_.CurResAIGroup->SpecialAIMoveIDList);
    AIActionHub.SetAIActionConfig(*state_.CurResAIGroup);
  } else if (groupID > 0) {
    engine::logError("ActorAIModule.SetAIGroupID: 这个AI组ID [{}] 不存在 !!! . ", groupID);
  }
}

void ActorAIModule::Update() {
  const BaseActor* hero = subject_.manager.PlayerActor();
  if (!GameConfig::Instance().IsOpenEnemyAI || !state_.CurResAIGroup || !hero || !subject_.IsRunning()) return;
  AIActionHub.UpdateReadiedAIActionIDList(*hero);
  UpdateAIState();
  if (!IsInState(AIState::None) && !IsInState(AIState::Using)) AIMoveHub.Update(*hero);
  if (IsInState(AIState::Normal)) AIActionHub.Update();
}

// --- states ---

void ActorAIModule::UpdateAIState() {
  switch (state_.CurAIState) {
    case AIState::None:
      return decide();
    case AIState::Wait:
      state_.CurWaitTick += Timer::Instance().DeltaTime();
      if (state_.CurWaitTick >= state_.CurResAIGroup->AIActionExcuteInterval) decide();
      return;
    case AIState::Special:
      if (AIActionHub.isAnyReadied()) ChangeAIState(AIState::Normal);
      return;
    case AIState::Using:
    case AIState::Normal:
      return;
  }
}

void ActorAIModule::decide() {
  if (!AIActionHub.isAnyReadied())
    ChangeAIState(AIState::Special);
  else if (!subject_.IsInRSkill())
    ChangeAIState(AIState::Normal);
}

void ActorAIModule::ChangeAIState(AIState state) {
  if (state == state_.CurAIState)
    return engine::logError("ActorAIModule.ChangeAIState return 因为 curAIState:[{0}] = state: [{0}]",
                            static_cast<int>(state));
  const AIState before = std::exchange(state_.CurAIState, state);
  const ResAIGroup* group = state_.CurResAIGroup;
  if (!group) return;
  engine::logDebug("敌方AI进入 [{}]; time = [{:.1f}]; 释放间隔周期 = [{}]", nameOf(state),
                   Timer::Instance().elapsedTime(), group->AIActionExcuteInterval);
  if (state == AIState::Normal) AIMoveHub.SetAIMoveConfig(group->NormalAIMoveIDList);
  if (state == AIState::Special) AIMoveHub.SetAIMoveConfig(group->SpecialAIMoveIDList);
  if (state != AIState::Wait) return;
  state_.CurWaitTick = 0;
  if (before != AIState::Special) AIMoveHub.SetAIMoveConfig(group->SpecialAIMoveIDList);
}

// --- notifications from the ActionManager ---

// Only the first action of a chain changes the state.
void ActorAIModule::MessageEnterUsingState(int actionID) {
  if (!state_.enabled || IsInState(AIState::Using)) return;
  ChangeAIState(AIState::Using);
  state_.CurUsingResAction = ResourcesManager::Instance().GetResAction(actionID);
  if (!subject_.IsInRSkill())
    engine::logDebug("ActorAIModule: [{} GetAIActionByActionID 发生错误, 角色处于非RSkillState, 正处于 {}",
                     subject_.EntityGO->name(), static_cast<int>(subject_.fsm.GetCurState()));
  if (state_.CurResAIGroup && !AIActionHub.has(actionID) && actionID != subject_.data.res.hurtActionID)
    engine::logError(
        "ActorAIModule: [{} 在 RSkill 时候 GetAIActionByActionID 发生错误, [检查 AI表_{}]] 中的行为ID",
        subject_.EntityGO->name(), state_.CurResAIGroup->id);
}

void ActorAIModule::MessageExitUsingState(int actionID) {
  if (!state_.enabled) return;
  const ResAction* begun = state_.CurUsingResAction;
  const bool isOver = !begun || begun->linkChainActionsEndID == 0 || begun->linkChainActionsEndID == actionID;
  if (isOver) ChangeAIState(AIState::Wait);
}

}  // namespace game
