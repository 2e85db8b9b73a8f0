#include "combat/emitters/emitter_states.h"

#include "actors/base_actor.h"
#include "combat/emitters/base_emitter.h"
#include "framework/game_manager.h"
#include "presentation/effects/effect_manager.h"

namespace game {

EmitterStatePrepare::EmitterStatePrepare(BaseEmitter& subject, EntityStatesMachine& fsm)
    : EntityBaseState(fsm, EntityStateID::Prepare), subject_(subject) {}

void EmitterStatePrepare::Enter() {
  EntityBaseState::Enter();
  subject_.PlayEffects(subject_.data.res.bornVFX, subject_.onBody());
}

void EmitterStatePrepare::Update() {
  EntityBaseState::Update();
  curFSM.ChangeState(EntityStateID::Running);
}

EmitterStateRunning::EmitterStateRunning(BaseEmitter& subject, EntityStatesMachine& fsm)
    : EntityBaseState(fsm, EntityStateID::Running), subject_(subject) {}

void EmitterStateRunning::Enter() {
  EntityBaseState::Enter();
  subject_.permanentEffects.play(subject_, subject_.data.res.permanentEffect);
  subject_.EmitBullets();
}

// A source that has been removed without dying doesn't end the emitter.
void EmitterStateRunning::Update() {
  EntityBaseState::Update();
  const BaseActor* source = subject_.Source();
  if (IsTimeout() || (source && source->IsDead())) curFSM.ChangeState(EntityStateID::Death);
}

// A lifetime of -1 is over as soon as firing has started. Any other negative one is unlimited.
bool EmitterStateRunning::IsTimeout() const {
  const float lifetime = subject_.data.res.lifetime;
  return lifetime == -1 || hasLasted(lifetime);
}

EmitterStateDeath::EmitterStateDeath(BaseEmitter& subject, EntityStatesMachine& fsm)
    : EntityBaseState(fsm, EntityStateID::Death), subject_(subject) {}

// The death effects are not owned by the emitter, because it returns to the pool before they end.
void EmitterStateDeath::Enter() {
  EntityBaseState::Enter();
  for (const std::string& name : subject_.data.res.deathVFX)
    GameManager::Instance().EffectManager->playEffect(name, {.addedPos = subject_.position()});
  subject_.permanentEffects.StopParticlesEmitting();
}

void EmitterStateDeath::Update() {
  EntityBaseState::Update();
  if (subject_.permanentEffects.isFaded()) subject_.DestroySelf();
}

}  // namespace game
