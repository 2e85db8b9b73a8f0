/*
 * Carries a command from the input queue to a running action. PreUpdate() copies a queued command
 * into state_.nextCMDUnit, IsReadyEnterSkill() checks its cooldown, and SetCurrentAction()
 * consumes it and wakes the action. Update() then advances the cooldowns and the action, and
 * closes a chain that has been broken. For actors other than the player, beginAction() and
 * endAction() track the chain, whose cooldown is charged once, when it ends. currentAction stays
 * set after an action has ended, because combos and command ages depend on it.
 */
#include "actors/actions/action_manager.h"

#include <algorithm>
#include <utility>

#include "actors/actions/actor_action.h"
#include "actors/base_actor.h"
#include "engine/core/log.h"
#include "entities/buffs/battle_misc.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "presentation/effects/effect_manager.h"

namespace game {

ActionManager::ActionManager(BaseActor& subject) : subject_(subject), cdManager_(subject) {
  for (const int id : subject.data.res.presetActionPool) {
    const ResAction* action = ResourcesManager::Instance().GetResAction(id);
    // An id without a row is skipped, so it gets neither an action nor a cooldown.
    if (!action) continue;
    presetActions_.push_back(std::make_unique<ActorAction>(subject, *action));
    cdManager_.RegisterAction(*action);
  }
}

// Defined here because the header only declares ActorAction, and unique_ptr needs the complete
// type to delete it.
ActionManager::~ActionManager() = default;

// Needed after Reset(), which leaves the cooldowns at their row values. Storing the haste keeps
// the first Update() from refreshing them again.
void ActionManager::Awake() {
  cdManager_.RefreshCD();
  state_.previousActorCD = haste();
}

void ActionManager::Reset() {
  for (const auto& action : presetActions_) action->Reset();
  cdManager_.Reset();
  // Must come before state_ is cleared, which holds the ids of these effects.
  RemoveCachePreActionsVfx();
  state_ = {};
}

bool operator==(const ActionManager& a, const ActionManager& b) {
  const auto stateOf = [](const auto& action) -> const ActorAction::State& { return action->state(); };
  // currentAction is compared as a pointer to a manager's own action, so two managers can only
  // match while it is null in both.
  return a.state_ == b.state_ && a.cdManager_ == b.cdManager_ &&
         std::ranges::equal(a.presetActions_, b.presetActions_, {}, stateOf, stateOf);
}

// --- the next action ---

// If the running action has accepted a command, that command is already in nextCMDUnit.
void ActionManager::PreUpdate() {
  if (IsInActing() || state_.nextCMDUnit) return;
  // This is a copy; the original stays queued until it is removed by its uid.
  if (const CmdUnit* unit = subject_.ActorInputModule.GetTheLastCmdUnit(maxAgeOfCommands())) setNextCMDUnit(*unit);
}

float ActionManager::maxAgeOfCommands() const {
  constexpr float anyAge = 99999;
  // A row can lengthen the hero's input window through beforeInputTime, but not shorten it below
  // the minimum. For other actors the wide limit applies from their first action on, even between
  // actions.
  if (subject_.data.IsPlayer) return std::max(state_.currentActionInputTime, GameConfig::MinCmdLifeTimeMS);
  return state_.currentAction ? anyAge : GameConfig::MaxCmdLifeTimeMS;
}

bool ActionManager::IsReadyEnterSkill() {
  if (!state_.nextCMDUnit) return false;
  if (cdManager_.IsActionReady(resolveCommand(*state_.nextCMDUnit).actionID)) return true;
  // The queued original goes too, or PreUpdate() could pick the same command again. This has to
  // happen before the drop, which destroys the uid.
  subject_.ActorInputModule.RemoveTheCmdUnit(state_.nextCMDUnit->uid);
  dropNextCMDUnit();
  return false;
}

void ActionManager::SetCurrentAction() {
  if (!state_.nextCMDUnit) return;
  // Resolved before the stop, because the combo link depends on the previous action and when it
  // ended.
  const ResolvedCommand resolved = resolveCommand(*state_.nextCMDUnit);
  StopCurrentAction();
  CmdUnit unit = *std::exchange(state_.nextCMDUnit, {});
  unit.IsContinueCmd = resolved.combo.isContinued;
  subject_.ActorInputModule.RemoveTheCmdUnit(unit.uid);

  ActorAction* next = GetAction(resolved.actionID);
  // For an unknown id the command is already consumed and the old action stopped, but the combo
  // index and currentAction stay unchanged.
  if (!next) return;
  subject_.ActorInputModule.setComboIndex(resolved.combo.index);
  state_.currentAction = next;
  state_.currentActionInputTime = next->action().beforeInputTime;
  next->AwakeAction(unit);
}

bool ActionManager::isCommandWaiting() const {
  return state_.nextCMDUnit || !subject_.ActorInputModule.state().cmdUnits.empty();
}

void ActionManager::ClearCmdUnits() {
  subject_.ActorInputModule.ClearCmdUnits();
  dropNextCMDUnit();
}

// --- the running action ---

void ActionManager::Update() {
  if (const float now = haste(); now != state_.previousActorCD) {
    state_.previousActorCD = now;
    cdManager_.RefreshCD();
  }
  // Cooldowns go on during a stiff; only the action pauses.
  cdManager_.Update();
  if (state_.currentAction && !subject_.data.OnStiff) state_.currentAction->Update();
  // Checked after the action's update, which may have ended it.
  if (isChainBroken()) endChain();
}

// Sums up everything that the hero's cooldowns depend on, to detect changes.
float ActionManager::haste() const {
  return subject_.data.AttackSpeed() + static_cast<float>(GameManager::Instance().Misc->Common.CoolDown());
}

ActorAction* ActionManager::GetAction(int actionID) const {
  const auto found =
      std::ranges::find(presetActions_, actionID, [](const auto& action) { return action->action().id; });
  if (found != presetActions_.end()) return found->get();
  engine::logError("获取 Action 失败: [{}]", actionID);
  return nullptr;
}

bool ActionManager::IsInActing() const { return state_.currentAction && state_.currentAction->IsInActing(); }

bool ActionManager::IsCanComboAtk() const {
  // Relies on the order of the enumerators in ActionStateID.
  return state_.currentAction && state_.currentAction->phase() >= ActionStateID::Back;
}

bool ActionManager::IsCanComoRoll() const {
  // The first test also covers a null currentAction, so the second can dereference it.
  return !IsInActing() || state_.currentAction->action().actionKind != ResActionKind::KindRoll;
}

void ActionManager::StopCurrentAction() {
  if (IsInActing()) state_.currentAction->ChangeState(ActionStateID::Death);
}

void ActionManager::GotoCurrentActionBack() {
  // An action already in Back is left alone, so that it doesn't jump to the start of that phase
  // again.
  if (!IsInActing() || state_.currentAction->phase() == ActionStateID::Back) return;
  ActorAction& action = *state_.currentAction;
  const int start = action.action().backStartTickMS;
  action.ChangeState(ActionStateID::Back);
  // The action's time and the animation must jump to the same point. The animation takes seconds:
  // a start of 400 ms becomes 0.4.
  action.goTo(static_cast<float>(start));
  subject_.ActorController.PlayAnimation(&action.animation(), 1, 1, static_cast<float>(start) / 1000);
}

void ActionManager::ClearCurAction() {
  // With no command left and no action running, the next Update() ends a chain that is still open.
  ClearCmdUnits();
  StopCurrentAction();
  RemoveCachePreActionsVfx();
  subject_.ActorMoveInfoModule.Clear();
}

// --- chains ---

void ActionManager::beginAction(const ActorAction& action) {
  if (subject_.data.IsPlayer) return;
  const ResAction& row = action.action();
  // Only the first link sets the ids. If action 101 names 103 as its end, 102 and 103 change
  // nothing here, and the end of 103 charges the cooldown of 101. An id of 0 means no chain.
  if (state_.CDStartActionID == 0) {
    state_.CDStartActionID = row.id;
    state_.CDEndActionID = row.linkChainActionsEndID != 0 ? row.linkChainActionsEndID : row.id;
  }
  subject_.ActorAIModule.MessageEnterUsingState(row.id);
}

void ActionManager::endAction(const ActorAction& action) {
  if (subject_.data.IsPlayer) return;
  if (action.action().id == state_.CDEndActionID)
    endChain();
  else
    subject_.ActorAIModule.MessageExitUsingState(action.action().id);
}

// A chain is broken if a link was interrupted, or if the command for the next link was refused or expired.
bool ActionManager::isChainBroken() const {
  // A waiting command keeps the chain open in the gap between two links.
  return state_.CDStartActionID != 0 && !IsInActing() && !isCommandWaiting();
}

// A wall charge ends with its chain, also when a stun has broken that.
void ActionManager::endChain() {
  subject_.wallBump.cancel();
  // Each id is zeroed as it is handed over, so isChainBroken() is false afterwards and the
  // cooldown is charged once per chain.
  cdManager_.Cooldown(std::exchange(state_.CDStartActionID, 0));
  subject_.ActorAIModule.MessageExitUsingState(std::exchange(state_.CDEndActionID, 0));
}

// --- buffs and effects ---

void ActionManager::ApplyActionChange(int buffUid, int actionID, ActionChangeType type, int value) {
  // Units depend on the type: 1500 for CD is 1.5 s, -20 for CDRatio is -0.2, and MaxStack is a
  // plain count.
  const auto number = static_cast<float>(value);
  switch (type) {
    case ActionChangeType::CD:
      return cdManager_.ApplyCDModified(actionID, buffUid, number / 1000);
    case ActionChangeType::MaxStack:
      return cdManager_.ApplyStackModified(actionID, buffUid, value);
    case ActionChangeType::CDRatio:
      return cdManager_.ApplyCDRatioModified(actionID, buffUid, number / 100);
  }
}

// Needs no value, since changes are found by the buff's uid; action and type must match those of
// the apply call.
void ActionManager::UnapplyActionChange(int buffUid, int actionID, ActionChangeType type) {
  switch (type) {
    case ActionChangeType::CD:
      return cdManager_.UnapplyCDModified(actionID, buffUid);
    case ActionChangeType::MaxStack:
      return cdManager_.UnapplyStackModified(actionID, buffUid);
    case ActionChangeType::CDRatio:
      return cdManager_.UnapplyCDRatioModified(actionID, buffUid);
  }
}

void ActionManager::AddCachePreActionsVfxID(int effect) {
  std::vector<int>& ids = state_.cachePreActionsVfxIDs;
  // Drops ids whose effect no longer exists, so the list doesn't grow with every action.
  std::erase_if(ids, [](int id) { return !GameManager::Instance().EffectManager->GetEffectNode(id); });
  ids.push_back(effect);
}

void ActionManager::RemoveCachePreActionsVfx() {
  for (const int id : state_.cachePreActionsVfxIDs) subject_.RemoveEffect(id);
  // Cleared so that a later call doesn't remove the same ids again.
  state_.cachePreActionsVfxIDs.clear();
}

}  // namespace game
