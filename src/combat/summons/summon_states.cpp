/*
 * Takes a summon from its birth through its lifetime to its removal. Each state starts its effects
 * in Enter() and decides in Update() when to move on, and Death ends by destroying the summon.
 */
#include "combat/summons/summon_states.h"

#include "combat/summons/base_summon.h"

namespace game {

SummonStatePrepare::SummonStatePrepare(BaseSummon& subject, EntityStatesMachine& fsm)
    : EntityBaseState(fsm, EntityStateID::Prepare), subject_(subject) {}

void SummonStatePrepare::Enter() {
  EntityBaseState::Enter();
  subject_.PlayBornAnimation();
  subject_.PlayEffects(subject_.data.res.bornVFX, subject_.onBody());
}

void SummonStatePrepare::Update() {
  EntityBaseState::Update();
  // Leaves on the first update without waiting for the born animation, which may still be playing
  // in Running.
  curFSM.ChangeState(EntityStateID::Running);
}

SummonStateRunning::SummonStateRunning(BaseSummon& subject, EntityStatesMachine& fsm)
    : EntityBaseState(fsm, EntityStateID::Running), subject_(subject) {}

void SummonStateRunning::Enter() {
  EntityBaseState::Enter();
  // Copied here, so a change to data.LifeTime during Running no longer has an effect.
  lifetimeSecond_ = subject_.data.LifeTime;
  subject_.PlayEffects(subject_.data.res.permanentVFX, subject_.onBody());
}

void SummonStateRunning::Update() {
  EntityBaseState::Update();
  // Comes before the timeout check, so the summon also acts in its last update of Running.
  subject_.UpdateForRunning();
  if (IsTimeout()) curFSM.ChangeState(EntityStateID::Death);
}

bool SummonStateRunning::IsTimeout() const { return hasLasted(lifetimeSecond_); }

SummonStateDeath::SummonStateDeath(BaseSummon& subject, EntityStatesMachine& fsm)
    : EntityBaseState(fsm, EntityStateID::Death), subject_(subject) {}

void SummonStateDeath::Enter() {
  EntityBaseState::Enter();
  // The skill effects run as Death begins, not when the summon is removed.
  subject_.PlayDeathEffect();
  subject_.PlayDeathAnimation();
  subject_.PlayEffects(subject_.data.res.deathVFX, subject_.onBody());
}

void SummonStateDeath::Update() {
  EntityBaseState::Update();
  if (hasLasted(subject_.data.res.deathRemainTime)) subject_.DestroySelf();
}

}  // namespace game
