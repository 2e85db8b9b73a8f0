#include "actors/movement/actor_forced_move.h"

#include "actors/actions/actor_action.h"
#include "actors/base_actor.h"
#include "actors/effect_arguments.h"
#include "engine/core/log.h"
#include "entities/navigation/nav_map.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "framework/util/vector_utils.h"

namespace game {

void ActorForcedMove::Backoff(engine::Vec3 hitColliderCenter, engine::Vec3 from, const ResSkillEffect& effect,
                              MoveInfoSource source) {
  const bool isFromHitBox = readArguments<BackoffArguments>(effect.args).isFromHitBox;
  const engine::Vec3 pos = isFromHitBox ? hitColliderCenter : subject_.position();
  subject_.ActorMoveInfoModule.SetCurMoveInfo(effect, VectorUtils::GetXZPlatVectorAtoB(from, pos), source);
}

void ActorForcedMove::BackPush(engine::Vec3 backDirect, const ResSkillEffect& effect, MoveInfoSource source) {
  subject_.ActorMoveInfoModule.SetCurMoveInfo(effect, backDirect, source);
}

void ActorForcedMove::CustomMove(const MoveInfo& wanted) {
  subject_.facing.turnTowards(wanted.MoveDirect);
  subject_.ActorMoveInfoModule.SetCurMoveInfo(wanted);
}

void ActorForcedMove::SetBrake(bool isSetBrake, int uid) {
  state_.IsBraking = isSetBrake;
  state_.BrakingTargetUid = uid;
}

void ActorForcedMove::release() {
  SetBrake(false, -1);
  SetPark(false);
}

// --- dash ---

void ActorForcedMove::SetIsCanDash(bool isCanDash) {
  state_.IsCanDash = isCanDash;
  state_.dashEndTick = 0;
  const ActorAction* action = subject_.ActionManager.currentAction();
  if (isCanDash && action)
    state_.dashEndTick = Timer::Instance().elapsedTime() + action->GetResidueValidMS() / 1000;
}

void ActorForcedMove::updateTimedStates() {
  if (state_.IsCanDash && Timer::Instance().elapsedTime() > state_.dashEndTick) SetIsCanDash(false);
}

ActorForcedMove::DashResult ActorForcedMove::ExcuteDash(const ActorAction& action) {
  if (!subject_.data.IsPlayer) return {};
  if (!GameConfig::Instance().IsOpenDash) SetIsCanDash(false);
  if (!state_.IsCanDash || !action.isComboAction()) return {};
  if (action.action().actionKind != ResActionKind::KindAttack) return {};
  SetIsCanDash(false);  // Consumed even if the dash fails.
  const BaseActor* target = subject_.targeting.SearchRadarSensorsActor();
  if (!target) return {};
  return {.isStarted = dashAt(*target, action.action()), .targetUid = target->data.Uid};
}

// Dashes to a fixed distance in front of the target, within a fraction of the wind-up time.
bool ActorForcedMove::dashAt(const BaseActor& target, const ResAction& action) {
  if (subject_.data.res.hitForwardRotationLimit > 15)
    engine::logWarning("BaseActor.ExcuteDash: 攻击夹角限制较多过大, 需要另外计算 dash 冲刺终点 !!! ");

  constexpr float minGap = GameConfig::CheckDashMinDistance, maxGap = minGap + GameConfig::CheckDashMaxDistance;
  const engine::Vec3 toTarget = target.position() - subject_.position();
  const float gap = glm::length(toTarget) - subject_.data.Radius() - target.data.Radius();
  if (gap < minGap || gap > maxGap) {
    engine::logDebug("突进信息: 两者距离太近或者太远, 无法突进 !!! ");
    return false;
  }
  if (action.preStateRealTimeMS <= 0) {
    engine::logWarning("BaseActor.ExcuteDash: {}行为前摇时间为 0 , 不足以突进 !!! ", action.id);
    return false;
  }
  const float distance = gap - minGap;
  const engine::Vec3 direct = engine::normalized(toTarget);
  const NavMap& map = *GameManager::Instance().navMap;
  if (!map.IsCanWalk(map.FindNode(subject_.position() + direct * distance))) return false;

  const float seconds = action.preStateRealTimeMS * GameConfig::DashTimeRate / 1000;
  const float speed = distance / seconds;
  CustomMove(
      {.MoveDirect = direct, .MoveSpeed = speed, .LifeTimeSecond = seconds, .Source = MoveInfoSource::Dash});
  engine::logDebug(
      "突进信息: selfToTargetActorRealDistance = [{}]; dashDistance=[{}]; stayTimeMS = [{}]; speed = [{}]; ", gap,
      distance, seconds * 1000, speed);
  return true;
}

}  // namespace game
