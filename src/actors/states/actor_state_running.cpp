#include "actors/states/actor_state_running.h"

#include "actors/base_actor.h"

namespace game {

ActorStateRunning::ActorStateRunning(BaseActor& subject, EntityStatesMachine& fsm)
    : ActorStateBase(subject, fsm, EntityStateID::Running),
      machine_(subject, EntityStateID::RFree),
      free_(subject, machine_),
      skill_(subject, machine_) {}

void ActorStateRunning::Enter() {
  ActorStateBase::Enter();
  machine_.Awake();  // After a resurrection, this leaves the substate in which the actor died.
  Subject.EnterRunning();
  Subject.ActionManager.SetFirstCDStatus();
}

void ActorStateRunning::Update() {
  ActorStateBase::Update();
  machine_.Update();
  if (Subject.IsDead()) curFSM.ChangeState(EntityStateID::Death);
}

void ActorStateRunning::Leave() {
  Subject.LeaveRunning();
  ActorStateBase::Leave();
}

void ActorStateRunning::Reset() {
  ActorStateBase::Reset();
  machine_.Reset();
}

}  // namespace game
