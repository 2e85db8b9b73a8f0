/*
 * Takes a flying object from its birth effects to its removal. Enter() does the work that happens
 * once per state, and Update() decides when to move on: Prepare does so at its first update,
 * Running when the motion reports that the flight is over. Death has no successor and ends by
 * destroying the object.
 */
#include "combat/flying/flying_object_states.h"

#include "combat/flying/flying_object.h"
#include "framework/game_config.h"
#include "framework/tables/rows/objects/object_tables.h"

namespace game {

FlyingObjectStatePrepare::FlyingObjectStatePrepare(FlyingObject& subject, EntityStatesMachine& fsm)
    : EntityBaseState(fsm, EntityStateID::Prepare), subject_(subject) {}

void FlyingObjectStatePrepare::Enter() {
  EntityBaseState::Enter();
  subject_.PlayEffects(subject_.data.res.bornVFX, subject_.onBody());
}

void FlyingObjectStatePrepare::Update() {
  EntityBaseState::Update();
  curFSM.ChangeState(EntityStateID::Running);
}

FlyingObjectStateRunning::FlyingObjectStateRunning(FlyingObject& subject, EntityStatesMachine& fsm)
    : EntityBaseState(fsm, EntityStateID::Running), subject_(subject) {}

void FlyingObjectStateRunning::Enter() {
  EntityBaseState::Enter();
  subject_.trail.play(subject_, subject_.data.res.permanentEffect);
}

void FlyingObjectStateRunning::Update() {
  EntityBaseState::Update();
  // From here on canHit() no longer turns away the actor that was ignored at the start.
  if (SubStateTimeSecondSinceEnter() > GameConfig::TraceFiltTime) subject_.data.filtActorUid = -1;
  subject_.ColliderHub.Update();
  if (subject_.motion().IsFinishRunningTask()) curFSM.ChangeState(EntityStateID::Death);
}

FlyingObjectStateDeath::FlyingObjectStateDeath(FlyingObject& subject, EntityStatesMachine& fsm)
    : EntityBaseState(fsm, EntityStateID::Death), subject_(subject) {}

void FlyingObjectStateDeath::Enter() {
  EntityBaseState::Enter();
  subject_.ColliderHub.Reset();
  // The object stays where its flight ended while the trail fades.
  subject_.SetMoveDirection({0, 0, 0});
  subject_.PlayDeathEffect();
}

void FlyingObjectStateDeath::Update() {
  EntityBaseState::Update();
  // PlayDeathEffect() only stops new particles, so destroying the object earlier would cut off
  // those still visible.
  if (subject_.trail.isFaded()) subject_.DestroySelf();
}

}  // namespace game
