#include "actors/states/actor_state_rfree.h"

#include <algorithm>
#include <utility>

#include "actors/base_actor.h"
#include "engine/core/log.h"
#include "entities/navigation/nav_map.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "framework/input/input_manager.h"
#include "framework/timer.h"
#include "framework/util/math_utils.h"
#include "framework/util/vector_utils.h"
#include "presentation/camera/camera_manager.h"
#include "profile/player.h"

namespace game {
namespace {

constexpr std::size_t longPath = 128;  // cells reserved, so that no search allocates during a fight

bool isNothing(engine::Vec3 v) { return JVMathUtils::IsApproximateEqual(v, engine::Vec3(0)); }

double stickMemoryEndTick() { return Timer::Instance().elapsedTime() + GameConfig::ReturnToZeroInputTime; }

}  // namespace

void ActorStateRFree::Enter() {
  ActorStateBase::Enter();
  state_.returnToZeroTick = stickMemoryEndTick();
  state_.subState = FreeSubStates::None;
  state_.preTargetPos.reset();
  Subject.NavPath.nodes.reserve(longPath);
  ChangeSubState(FreeSubStates::Idle, Subject.data.ActorTimeScale);
  if (!Subject.data.IsPlayer) Subject.mover.joinAvoidance();
  if (!state_.isFirstSlientScaled) Subject.entrance.StartSlientScale();
}

void ActorStateRFree::Leave() {
  ChangeSubState(FreeSubStates::None);
  ActorStateBase::Leave();
}

void ActorStateRFree::Reset() {
  ActorStateBase::Reset();
  state_ = {};
}

// The checks are in order of priority.
void ActorStateRFree::Update() {
  ActorStateBase::Update();
  ActorData& data = Subject.data;
  if (Subject.entrance.IsInSlientScale() || Subject.entrance.IsInGuideSlient()) {
    Subject.ActorMoveInfoModule.SetCurrentMoveInfoSpeed(0, MoveInfoSource::MaxGrade);
    return ChangeSubState(FreeSubStates::Idle);
  }
  state_.isFirstSlientScaled = true;
  Subject.SetSize(data.SizeX());
  data.NeedInterruptAction = false;  // There is no action to interrupt.
  updateStiffness();
  if (data.OnStiff) return holdStiff();

  if (Subject.forcedMove.GetIsParking()) {
    data.TargetPos = Subject.position();
    Subject.ActionManager.dropNextCMDUnit();  // It would be carried out whenever the parking ends.
  } else if (Subject.ActionManager.IsReadyEnterSkill()) {
    return curFSM.ChangeState(EntityStateID::RSkill);
  }

  if (!data.IsPlayer || Subject.forcedMove.GetIsBraking()) return moveByPath();
  const engine::Vec2 stick = InputManager::Instance().GetAxes(InputID::MoveStick0);
  const bool isHeld = !isNothing({stick.x, 0, stick.y});
  const bool isAuto =
      GameManager::Instance().Player->Config.AutoBattleEnabled || GameConfig::Instance().IsDebugNavpath;
  if (isHeld || !isAuto)
    moveByStick(stick);
  else
    moveByPath();
}

void ActorStateRFree::updateStiffness() {
  if (!Subject.reactions.updateStiffness()) return;
  const ActorData& data = Subject.data;
  if (data.OnStiff) {
    Subject.ActorController.StopAnimation(data.moveAniConfig);
    Subject.feedback.StopMoveVFX();
  } else {
    Subject.ActorController.ResumeAnimation(data.moveAniConfig);
  }
}

// The substate is kept, so that the walk animation resumes where it was stopped.
void ActorStateRFree::holdStiff() {
  Subject.facing.turnTowards(Subject.facing.GetActorHitDirect());
  walk(Subject.facing.GetActorFaceDirect(), 0);
}

// --- walking ---

void ActorStateRFree::moveByStick(engine::Vec2 stick) {
  state_.preTargetPos.reset();
  Subject.NavPath.Clear();

  const engine::Vec3 held{stick.x, 0, stick.y};
  const bool isHeld = !isNothing(held);
  const engine::Vec3 input = isHeld ? held : GetActorAutoAimData();
  const engine::Vec3 direct = CameraManager::Instance().ResultProjectVec3(input);
  Subject.facing.SetRotateData(input, direct);

  const bool isCanMove = isHeld && !Subject.forcedMove.GetIsParking() && Subject.IsCanApplyStickMove();
  walk(direct, isCanMove ? walkingSpeed() : 0);
  if (!isCanMove) return ChangeSubState(FreeSubStates::Idle);
  state_.returnToZeroTick = stickMemoryEndTick();
  ChangeSubState(FreeSubStates::Move, Subject.data.ActorTimeScale);
}

void ActorStateRFree::moveByPath() {
  const MoveResult heading = UpdateAutoFindPath(Subject.data.TargetPos);
  const bool isWalking = !isNothing(heading.Direct);
  if (isWalking || Subject.data.IsPlayer) Subject.facing.turnTowards(heading.Direct);
  walk(heading.Direct, heading.Speed);
  if (isWalking)
    ChangeSubState(FreeSubStates::Move, Subject.data.ActorTimeScale);
  else
    ChangeSubState(FreeSubStates::Idle);
}

void ActorStateRFree::walk(engine::Vec3 direct, float speed) {
  Subject.ActorMoveInfoModule.SetCurMoveInfo(
      {.MoveDirect = direct, .MoveSpeed = speed, .Source = MoveInfoSource::Walk});
}

// Several effects that slow an actor may add up to more than its whole speed. It then stands, and doesn't walk
// back.
float ActorStateRFree::walkingSpeed() const {
  const ActorData& data = Subject.data;
  return data.IsMovingFobidden() ? 0 : std::max(data.MoveSpeed(), 0.0f) * data.ActorTimeScale;
}

// One animation covers both idle and walking, blended by its weight.
void ActorStateRFree::ChangeSubState(FreeSubStates state, float speed) {
  if (state == FreeSubStates::Move && JVMathUtils::IsApproximateEqual(speed, 0)) return;
  if (state == FreeSubStates::Move)
    Subject.feedback.PlayMoveVFX();
  else
    Subject.feedback.StopMoveVFX();
  if (state == FreeSubStates::None) Subject.data.RealMoveSpeed = 0;

  if (std::exchange(state_.subState, state) == state || state == FreeSubStates::None) return;
  if (const ResAnimationConfig* animation = Subject.data.moveAniConfig)
    Subject.ActorController.PlayAnimation(animation, state == FreeSubStates::Move ? 1 : 0,
                                          animation->animationTimeScale * speed);
}

// Returns the hero's facing while the stick is released: towards the nearest enemy; else the last stick direction
// for a moment, and then straight left or right.
engine::Vec3 ActorStateRFree::GetActorAutoAimData() {
  if (const BaseActor* target = Subject.targeting.SearchRadarSensorsActor()) {
    state_.returnToZeroTick = stickMemoryEndTick();
    return CameraManager::Instance().InverseResultProjectVec3(
        VectorUtils::GetXZPlatVectorAtoB(Subject.position(), target->position()));
  }
  if (state_.returnToZeroTick > Timer::Instance().elapsedTime())
    return VectorUtils::GetXZPlatVector(Subject.facing.rotate().StickInputVec);
  state_.returnToZeroTick = stickMemoryEndTick();
  return engine::right * static_cast<float>(Subject.facing.GetActorFace());
}

// --- paths ---

ActorStateRFree::MoveResult ActorStateRFree::UpdateAutoFindPath(engine::Vec3 targetPos) {
  const NavMap& map = *GameManager::Instance().navMap;
  const int here = map.FindNode(Subject.position());
  const bool wasOffGrid = std::exchange(state_.isOffGrid, here == NavMap::none);
  if (state_.isOffGrid) {
    if (!wasOffGrid) engine::logWarning("UpdateAutoFindPath: 起点不合规, 导致寻路失败 !!! ");
    state_.preTargetPos.reset();
    return headFor(map.nearestNode(Subject.position()));
  }

  NavPath& path = Subject.NavPath;
  const bool isSameTarget =
      state_.preTargetPos && JVMathUtils::IsApproximateEqual(targetPos, *state_.preTargetPos);
  const bool isCurrent = isSameTarget && path.generation == map.generation();
  if (isCurrent && path.GetNextValidNode() == here) path.arrive();
  if (!isCurrent || isWayBlocked(here, path.GetNextValidNode()) || isPushedAway(here, targetPos))
    findPath(here, targetPos);
  return headFor(path.GetNextValidNode());
}

// An obstacle may have appeared on the path since the search, or the actor may have been pushed behind one. No
// line from a blocked cell is free, so one search from there has to do.
bool ActorStateRFree::isWayBlocked(int here, int next) const {
  if (next == NavMap::none || here == state_.blockedStart) return false;
  const NavMap& map = *GameManager::Instance().navMap;
  return !map.IsTwoPointWithoutObstacle(map.rowCellOf(here), map.rowCellOf(next));
}

// Once the goal is reached, the path holds only its start. In a crowd, the cells beside the goal will do.
bool ActorStateRFree::isPushedAway(int here, engine::Vec3 targetPos) const {
  const NavMap& map = *GameManager::Instance().navMap;
  const int goal = map.FindNode(targetPos);
  constexpr int nearEnough = 2;
  return Subject.NavPath.nodes.size() == 1 && goal != NavMap::none &&
         !map.rowCellOf(here).IsAlmostEqual(map.rowCellOf(goal), nearEnough);
}

ActorStateRFree::MoveResult ActorStateRFree::headFor(int node) const {
  if (node == NavMap::none) return {{0, 0, 0}, walkingSpeed()};
  const engine::Vec3 center = GameManager::Instance().navMap->centerOf(node);
  return {engine::normalized(VectorUtils::GetXZPlatVectorAtoB(Subject.position(), center)), walkingSpeed()};
}

// An unwalkable goal leaves the path empty and is not tried again.
void ActorStateRFree::findPath(int from, engine::Vec3 targetPos) {
  NavMap& map = *GameManager::Instance().navMap;
  NavPath& path = Subject.NavPath;
  state_.preTargetPos = targetPos;
  state_.blockedStart = map.IsCanWalk(from) ? std::nullopt : std::optional(from);
  path.Clear();
  path.generation = map.generation();
  if (const int to = map.FindNode(targetPos); map.IsCanWalk(to))
    map.FindPath(from, to, Subject.data.DisplayFilter, path);
}

}  // namespace game
