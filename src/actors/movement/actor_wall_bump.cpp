#include "actors/movement/actor_wall_bump.h"

#include <algorithm>

#include "actors/actions/actor_action.h"
#include "actors/base_actor.h"
#include "actors/effect_arguments.h"
#include "framework/game_config.h"
#include "framework/util/random_utils.h"
#include "framework/util/vector_utils.h"

namespace game {

void ActorWallBump::StartBumpWall(const ResSkillEffect& effect) {
  if (state_.IsStartBump) return;
  state_.IsStartBump = true;
  state_.BumpCount = readArguments<BumpWallArguments>(effect.args).rebounds;
  state_.BumpedCount = 0;
  subject_.mover.leaveAvoidance();
  // Only the chain's wind-up prepares an aim. Any other charge keeps the direction that its action has taken.
  if (std::ranges::count(subject_.data.res.presetActionPool, GameConfig::PC_ActionID_520101) > 0)
    subject_.ActorMoveInfoModule.SetCurrentMoveInfoDirect(GetBumpDirectForFirst());
}

// The action always goes to its recovery phase; ActorAction::continueBump() then decides what follows.
void ActorWallBump::hitWall(engine::Vec3 direct, bool walkableX, bool walkableZ) {
  if (IsCanBumpRebound()) {
    state_.preMovedirect = direct;
    state_.walkableX = walkableX;
    state_.walkableZ = walkableZ;
  }
  subject_.ActionManager.GotoCurrentActionBack();
  subject_.ActorMoveInfoModule.SetCurrentMoveInfoSpeed(0, MoveInfoSource::MaxGrade);
}

void ActorWallBump::ExcuteReboundBumpWall() {
  ++state_.BumpedCount;
  subject_.ActorMoveInfoModule.SetCurrentMoveInfoDirect(GetBumpDirectForRebound());
}

void ActorWallBump::cancel() {
  state_.IsStartBump = false;
  state_.BumpCount = state_.BumpedCount = 0;
}

void ActorWallBump::EndBumpWall() {
  cancel();
  subject_.ActorMoveInfoModule.SetCurrentMoveInfoSpeed(
      subject_.data.attributes[EntityAttributeMap::Movespeed].BaseValue(), MoveInfoSource::MaxGrade);
}

// --- directions ---

bool ActorWallBump::isAimedBefore(int windUpID) const {
  const ActorAction* windUp = subject_.ActionManager.GetAction(windUpID);
  return windUp && windUp->action().actionTargetWay == ResActionTargetWay::FixedTime;
}

engine::Vec3 ActorWallBump::GetBumpDirectForFirst() const {
  if (isAimedBefore(GameConfig::PC_ActionID_520101)) return state_.CacheBumpDirect;
  if (const BaseActor* opponent = subject_.targeting.GetMaxDisOppo())
    return VectorUtils::GetXZPlatVectorAtoB(subject_.position(), opponent->position());
  return engine::rotateAboutUp(engine::forward, RandomUtils::GetRandom(0.0f, 360.0f));
}

// Without an opponent the boss bounces off the wall like a ball, or straight back if it hit the wall head-on.
engine::Vec3 ActorWallBump::GetBumpDirectForRebound() const {
  if (const BaseActor* opponent = subject_.targeting.GetMaxDisOppo()) {
    if (isAimedBefore(GameConfig::PC_ActionID_520104)) return state_.CacheBumpDirect;
    return VectorUtils::GetXZPlatVectorAtoB(subject_.position(), opponent->position());
  }
  const engine::Vec3 came = state_.preMovedirect;
  if (came.x == 0 || came.z == 0) return -came;
  return {state_.walkableX ? came.x : -came.x, 0, state_.walkableZ ? came.z : -came.z};
}

}  // namespace game
