// Effects that tell an actor's buffs what it does: see OwnerListener. An action's row lists them to choose when.
#include "actors/base_actor.h"
#include "framework/tables/rows/effect_type.h"
#include "skills/effects/families.h"

namespace game {
namespace {

// Makes a handler that calls one hook of the source's BuffManager. The numbers are fixed at
// compile time and become the hook's arguments: with OnNormalAttack and 2 it calls
// OnNormalAttack(2), and without a number the hook gets none. A source that isn't an actor is
// ignored.
template <auto hook, int... number>
SkillEffectKind actionEvent() {
  const auto run = [](const EffectCall& call) {
    if (BaseActor* source = asActor(call.source)) (source->BuffManager.*hook)(number...);
  };
  return scaled(effectKind(run));
}

// Works like actionEvent(), but also hands over the target and the hit record, after the number.
// The target isn't checked here, so a hook must not assume that it is an actor.
template <auto hook, int... number>
SkillEffectKind hitEvent() {
  const auto run = [](const EffectCall& call) {
    if (BaseActor* source = asActor(call.source)) (source->BuffManager.*hook)(number..., call.target, call.ext);
  };
  return scaled(effectKind(run));
}

// The source of this effect is the flying object itself.
void flyingObjectDies(const EffectCall& call) {
  // asActor() would reject a flying object, so its type is checked here, and the event goes to the
  // actor that sent it, if there is one.
  if (!call.source || call.source->Data->Type != EntityType::FlyingObject) return;
  if (BaseActor* sender = asActor(call.source->GetSourceActor())) sender->BuffManager.OnFlyingObjectDeath();
}

}  // namespace

void addCoreEvents(SkillEffectHandlers& handlers) {
  using enum ResEffectType;
  using Cores = BuffManager;
  // The three normal attacks share their hooks and differ only in the number. For FlyingObjectHit
  // the source must be an actor, whereas FlyingObjectDeath expects the object.
  handlers.add({
      {WeaponRoll, actionEvent<&Cores::OnRollingAction>()},
      {WeaponSpecial, actionEvent<&Cores::OnSpecialAttack>()},
      {WeaponNormal1, actionEvent<&Cores::OnNormalAttack, 1>()},
      {WeaponNormal2, actionEvent<&Cores::OnNormalAttack, 2>()},
      {WeaponNormal3, actionEvent<&Cores::OnNormalAttack, 3>()},
      {WeaponRollEnd, actionEvent<&Cores::OnRollingActionEnd>()},
      {WeaponSpecialEnd, actionEvent<&Cores::OnSpecialAttackEnd>()},
      {WeaponNormal1End, actionEvent<&Cores::OnNormalAttackEnd, 1>()},
      {WeaponNormal2End, actionEvent<&Cores::OnNormalAttackEnd, 2>()},
      {WeaponNormal3End, actionEvent<&Cores::OnNormalAttackEnd, 3>()},
      {WeaponRollHit, hitEvent<&Cores::OnRollingActionHit>()},
      {WeaponSpecialHit, hitEvent<&Cores::OnSpecialAttackHit>()},
      {WeaponNormal1Hit, hitEvent<&Cores::OnNormalAttackHit, 1>()},
      {WeaponNormal2Hit, hitEvent<&Cores::OnNormalAttackHit, 2>()},
      {WeaponNormal3Hit, hitEvent<&Cores::OnNormalAttackHit, 3>()},
      {FlyingObjectHit, hitEvent<&Cores::OnFlyingObjectHit>()},
      {FlyingObjectDeath, scaled(effectKind(flyingObjectDies))},
  });
}

}  // namespace game
