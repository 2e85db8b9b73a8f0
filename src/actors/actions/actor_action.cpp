#include "actors/actions/actor_action.h"

#include <algorithm>
#include <utility>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/core/log.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "framework/timer.h"
#include "framework/util/math_utils.h"
#include "framework/util/vector_utils.h"
#include "presentation/audio_manager.h"
#include "presentation/camera/camera_manager.h"
#include "presentation/effects/effect_manager.h"
#include "presentation/effects/effect_node.h"

namespace game {
namespace {

constexpr float dangerClosesMS = 180;  // before the Use phase starts
constexpr int shieldDash = 3001;       // a monster's dash, which is easily cut short

const ResAnimationConfig& animationOf(const ResAction& action) {
  static const ResAnimationConfig none;
  const SOLoader& tables = ResourcesManager::Instance().SOLoader;
  const ResAnimationConfig* found = tables.findRow<ResAnimationConfigSO>(action.aniConfigID);
  return found ? *found : none;
}

}  // namespace

ActorAction::ActorAction(BaseActor& subject, const ResAction& action)
    : subject_(subject),
      action_(action),
      animation_(animationOf(action)),
      moveInfoSource_(action.actionKind == ResActionKind::KindRoll ? MoveInfoSource::MaxGrade
                                                                   : MoveInfoSource::Action) {}

// The lists keep their capacity from run to run.
void ActorAction::AwakeAction(const CmdUnit& unit) {
  State next{.timeMS = static_cast<float>(action_.preStartTickMS),
             .command = unit.StructData,
             .isComboAction = unit.IsContinueCmd,
             .IsAutoAction = unit.IsAutoCmd};
  next.baseVfxs = std::move(state_.baseVfxs);
  next.screenStructs = std::move(state_.screenStructs);
  next.baseVfxs.clear();
  next.screenStructs.clear();
  state_ = std::move(next);
  ChangeState(ActionStateID::Pre);
}

void ActorAction::Update() {
  state_.timeMS += Timer::Instance().DeltaTime() * 1000 * state_.speed;
  updatePhase();
  UpdateTargetActorPos();
  UpdateBaseVfx();
  UpdateScreenEffects();
}

// --- phases ---

void ActorAction::ChangeState(ActionStateID phase) {
  if (phase == state_.phase)
    return engine::logDebug("ActionstateMachine: ChangeState 进入了相同的 Action 状态 [{}]",
                            static_cast<int>(phase));
  if (action_.id == shieldDash && phase == ActionStateID::Death && state_.phase != ActionStateID::Back)
    engine::logDebug("盾卫冲刺中途被打断了 !!! ");
  leave(state_.phase);
  state_.phase = phase;
  enter(phase);
}

void ActorAction::enter(ActionStateID phase) {
  switch (phase) {
    case ActionStateID::Pre:
      return enterPre();
    case ActionStateID::Use:
      return enterUse();
    case ActionStateID::Back:
      setActionMoveSpeed(0);
      if (action_.backExcuteActionID != 0) sendNext(action_.backExcuteActionID);
      return;
    case ActionStateID::Death:
      return enterDeath();
  }
}

void ActorAction::leave(ActionStateID phase) {
  switch (phase) {
    case ActionStateID::Pre:
      return leavePre();
    case ActionStateID::Use:
      return setActionMoveSpeed(0);
    case ActionStateID::Back:
      return continueBump();
    case ActionStateID::Death:
      return;
  }
}

// At most one phase ends per frame.
void ActorAction::updatePhase() {
  switch (state_.phase) {
    case ActionStateID::Pre:
      updatePre();
      CheckAbort(action_.preInputRuleConfig);
      if (state_.timeMS >= static_cast<float>(action_.useStartTickMS)) ChangeState(ActionStateID::Use);
      return;
    case ActionStateID::Use:
      if (action_.id == shieldDash) logStandstill();
      CheckAbort(action_.useInputRuleConfig);
      if (state_.timeMS < static_cast<float>(action_.backStartTickMS)) return;
      ExcuteSkillEffects(action_.useLeaveEffectsID, subject_, extOfUse());
      return ChangeState(ActionStateID::Back);
    case ActionStateID::Back:
      CheckAbort(action_.backInputRuleConfig);
      if (state_.timeMS >= static_cast<float>(action_.allTime)) ChangeState(ActionStateID::Death);
      return;
    case ActionStateID::Death:
      return;
  }
}

void ActorAction::logStandstill() const {
  const MoveInfo& move = subject_.ActorMoveInfoModule.CurrentMoveInfo();
  if (move.MoveDirect != engine::Vec3(0) && move.MoveSpeed != 0) return;
  engine::logDebug("翻滚没移动 !!! moveDirect = [{}]; speed = [{}]",
                   VectorUtils::Vec3ConverToString(move.MoveDirect, 1), move.MoveSpeed);
}

// Accepts the newest command if `rules` let it cancel this phase. The queued command is marked as well.
void ActorAction::CheckAbort(const std::vector<ResAnimationConfig::RuleParse>& rules) {
  if (rules.empty()) return;
  CmdUnit* newest = subject_.ActorInputModule.GetTheLastCmdUnit(action_.beforeInputTime);
  if (!newest) return;
  // Auto battle must not cut short what the player has just begun.
  if (newest->IsAutoCmd && !state_.IsAutoAction && state_.phase == ActionStateID::Pre) return;
  const int command = newest->StructData.FixedCmdID;
  if (std::ranges::find(rules, command, &ResAnimationConfig::RuleParse::cmdID) == rules.end()) return;
  newest->IsContinueCmd = true;
  subject_.ActionManager.setNextCMDUnit(*newest);
}

// --- Pre ---

void ActorAction::enterPre() {
  subject_.ActionManager.beginAction(*this);
  subject_.rotator.RecoverHitOffsetAngel();
  if (action_.isChangeHitOffsetAngle) subject_.rotator.ChangeHitOffsetAngle(action_.hitOffsetAngle);
  subject_.ActorColliderHub.CreateActorHitColliders();

  SetSpeed(subject_.data.ActorTimeScale);
  state_.cachedSpeed = state_.speed;
  subject_.ActorController.PlayAnimation(&animation_, 1, animation_.animationTimeScale * state_.speed,
                                         static_cast<float>(action_.preStartTickMS) / 1000);
  UpdateTargetActorPos();
  state_.CacheTargetActorPos = state_.RealTimeTargetActorPos;

  const ActorForcedMove::DashResult dash = subject_.forcedMove.ExcuteDash(*this);
  state_.dashTarget = dash.targetUid;
  if (!dash.isStarted) face();
  aim();

  subject_.markers.PlayWarningActionHitBoxVfx(*this);
  subject_.markers.PlayWarningFlyobjVfxs(*this);
  OnPreEffects();
  OnScreenEffects(action_.preScreenEffectID);
  if (action_.preUIEffectID != -1)
    subject_.manager.hud().PushScreenFX(static_cast<ScreenFX>(action_.preUIEffectID));
  subject_.data.DisplayFilter = action_.displayFilter;
  if (action_.actionKind == ResActionKind::KindAttack) subject_.markers.PopupDangerVfx();
}

void ActorAction::face() {
  const CommandStruct& command = state_.command;
  if (command.UseType == UseCmdDataType::UseStickData)
    subject_.facing.SetRotateData(command.StickData,
                                  CameraManager::Instance().ResultProjectVec3(command.StickData));
  else if (action_.isAttackFaceToOppo)
    subject_.facing.SetRotateStructDataByTargetActor();

  engine::Vec3 direct = subject_.facing.GetActorFaceDirect();
  if (action_.id == GameConfig::PC_ActionID_520102)
    direct = subject_.wallBump.CacheBumpDirect();
  else if (JVMathUtils::IsApproximateEqual(direct, engine::Vec3(0)))
    direct = subject_.facing.GetActorHitDirect();
  requestMove(direct);
}

// The wind-up of a charge fixes its direction. A FixedTime action turns the actor at once, then locks its
// rotation.
void ActorAction::aim() {
  if (action_.id == GameConfig::PC_ActionID_520101 || action_.id == GameConfig::PC_ActionID_520104)
    if (const BaseActor* opponent = subject_.targeting.GetMaxDisOppo())
      subject_.wallBump.aimAt(subject_.targeting.GetToOppoActorDirect(), opponent->position());

  if (action_.actionTargetWay != ResActionTargetWay::FixedTime) return;
  if (action_.id == GameConfig::PC_ActionID_520102)
    state_.CacheTargetActorPos = subject_.wallBump.CacheBumpOppoPos();
  subject_.rotator.SetRotation();
  subject_.rotator.UpdateHitDirectAngle();
  subject_.data.IsRotateable = false;
}

void ActorAction::updatePre() {
  if (!subject_.data.IsPlayer && action_.actionTargetWay == ResActionTargetWay::RealTime)
    subject_.facing.SetRotateStructDataByTargetActor();
  subject_.markers.UpdateDangerVfx(action_.preStateTimeMS - state_.timeMS <= dangerClosesMS);
  subject_.markers.UpdateWarnActionHitboxVfx(*this);
  subject_.markers.UpdateWarningFlyobjVfxs(*this);
}

// The hero attacks towards the target of its dash, even if the dash was refused.
void ActorAction::leavePre() {
  subject_.markers.RemoveWarningActionVfx();
  subject_.markers.RemoveWarningFlyobjVfxs();
  if (state_.dashTarget == 0) return;
  if (const BaseActor* target = subject_.manager.GetActorByUid(std::exchange(state_.dashTarget, 0))) {
    subject_.facing.SetRotateStructDataByTargetActor(target);
    requestMove(subject_.facing.GetActorFaceDirect());
  }
}

// --- Use, Back and Death ---

void ActorAction::enterUse() {
  setActionMoveSpeed(action_.displaceSpeed * state_.speed);
  CaculateHitColliderInfo();
  ExcuteSkillEffects(action_.useEffectsID, subject_, extOfUse());
  if (subject_.data.IsPlayer) subject_.ActionManager.SetInCD(action_.id);
}

// Sequences a boss's wall charge: wind-up, charge, recoil, wind-up again, until no rebounds are left.
void ActorAction::continueBump() {
  switch (action_.id) {
    case GameConfig::PC_ActionID_520101:
    case GameConfig::PC_ActionID_520104:
      return sendNext(GameConfig::PC_ActionID_520102);
    case GameConfig::PC_ActionID_520102:
    case GameConfig::PC_ActionID_520105:
      if (subject_.wallBump.IsNeedEndBump()) {
        subject_.wallBump.EndBumpWall();
        sendNext(GameConfig::PC_ActionID_520103);
      } else if (subject_.wallBump.IsCanBumpRebound()) {
        sendNext(action_.id == GameConfig::PC_ActionID_520102 ? GameConfig::PC_ActionID_520105
                                                              : GameConfig::PC_ActionID_520104);
      }
  }
}

void ActorAction::sendNext(int actionID) {
  subject_.ActorInputModule.SendActionCmdEvent(CommandID::NormalAttack,
                                               {.actionID = actionID, .isAuto = state_.IsAutoAction});
}

void ActorAction::enterDeath() {
  setActionMoveSpeed(0);
  subject_.ActionManager.endAction(*this);
  subject_.data.IsRotateable = true;
  subject_.ActorMoveInfoModule.ClearWhenActionDeath(moveInfoSource_);
  state_.cachedSpeed = 1;
  state_.actionDeathTickMS = Timer::Instance().elapsedTime() * 1000;
  RemoveBaseVFX();
  subject_.data.RestoreDisplayFilter();
  subject_.markers.RemoveDangerVfx();
  subject_.markers.RemoveWarningActionVfx();
  subject_.markers.RemoveWarningFlyobjVfxs();
  if (isRoll() && subject_.PlayerAI) subject_.PlayerAI->SetPreRollFinishTickSecond();
  if (!animation_.baseSFXPath.empty()) AudioManager::Instance().StopSound(animation_.baseSFXPath);
}

// --- speed and movement ---

void ActorAction::SetSpeed(float actorSpeed) {
  state_.speed = subject_.data.AttackSpeed() * actorSpeed;
  if (state_.phase == ActionStateID::Use) {
    subject_.data.RealMoveSpeed = action_.displaceSpeed * state_.speed;
    subject_.ActorMoveInfoModule.SetCurrentMoveInfoSpeed(subject_.data.RealMoveSpeed, MoveInfoSource::MaxGrade);
  }
  subject_.ActorController.SetAnimationSpeed(animation_, animation_.animationTimeScale * state_.speed);
  if (!IsInActing()) return;
  for (const int id : subject_.EffectsList())
    if (EffectNode* effect = GameManager::Instance().EffectManager->GetEffectNode(id))
      effect->SetSpeed(state_.speed);
}

void ActorAction::requestMove(engine::Vec3 direct) {
  subject_.ActorMoveInfoModule.SetCurMoveInfo(
      {.MoveDirect = direct, .LifeTimeSecond = action_.allStateRealTimeMS / 1000, .Source = moveInfoSource_});
}

void ActorAction::setActionMoveSpeed(float speed) {
  subject_.ActorMoveInfoModule.SetCurrentMoveInfoSpeed(speed, moveInfoSource_);
}

bool ActorAction::isRoll() const { return action_.id == subject_.rollActionID(); }

}  // namespace game
