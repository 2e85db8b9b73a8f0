#include "actors/states/actor_state_rskill.h"

#include "actors/actions/actor_action.h"
#include "actors/base_actor.h"
#include "framework/input/input_manager.h"
#include "framework/util/math_utils.h"

namespace game {

void ActorStateRSkill::Enter() {
  ActorStateBase::Enter();
  if (!Subject.data.IsPlayer) Subject.mover.leaveAvoidance();  // ActorStateRFree joins it again.
  Subject.ActionManager.SetCurrentAction();
  Subject.NavPath.Clear();
}

// The checks are in order of priority.
void ActorStateRSkill::Update() {
  ActorStateBase::Update();
  ActorData& data = Subject.data;
  ActionManager& actions = Subject.ActionManager;

  if (isOverriddenByStick()) {
    actions.ClearCurAction();
    Subject.ActorController.ResetAnimator();
    return curFSM.ChangeState(EntityStateID::RFree);
  }
  if (data.NeedInterruptAction) {
    data.NeedInterruptAction = false;
    actions.StopCurrentAction();
    return curFSM.ChangeState(EntityStateID::RFree);
  }
  updateStiffness();

  if (actions.IsReadyEnterSkill())
    curFSM.ChangeState(Subject.forcedMove.GetIsParking() ? EntityStateID::RFree : EntityStateID::RSkill);
  else if (!actions.IsInActing())
    curFSM.ChangeState(EntityStateID::RFree);
}

bool ActorStateRSkill::isOverriddenByStick() const {
  if (!Subject.data.IsPlayer) return false;
  const engine::Vec2 stick = InputManager::Instance().GetAxes(InputID::MoveStick0);
  return !JVMathUtils::IsApproximateEqual(stick, engine::Vec2(0)) && Subject.IsCanApplyStickMove();
}

void ActorStateRSkill::updateStiffness() {
  if (!Subject.reactions.updateStiffness()) return;
  const bool isStiff = Subject.data.OnStiff;
  const ActorAction* action = Subject.ActionManager.currentAction();
  const ResAnimationConfig* animation = action ? &action->animation() : nullptr;
  if (isStiff)
    Subject.ActorController.StopAnimation(animation);
  else
    Subject.ActorController.ResumeAnimation(animation);
  Subject.ActorColliderHub.setHitCollidersActive(!isStiff);
}

void ActorStateRSkill::Leave() {
  Subject.ActorColliderHub.RemoveActorHitColliders();
  ActorStateBase::Leave();
}

}  // namespace game
