// An action's rows say at which moment the cores of its actor hear of it.
#include "skills/effects/families.h"

namespace game {
namespace {

template <auto hook, int... number>
SkillEffectKind does() {
  const auto run = [](const EffectCall& call) {
    if (BaseActor* source = asActor(call.source)) (source->BuffManager.*hook)(number...);
  };
  return {"", run, run};
}

template <auto hook, int... number>
SkillEffectKind hits() {
  const auto run = [](const EffectCall& call) {
    if (BaseActor* source = asActor(call.source)) (source->BuffManager.*hook)(number..., call.target, call.ext);
  };
  return {"", run, run};
}

// Its source is the flying object itself.
void flyingObjectDies(const EffectCall& call) {
  if (!call.source || call.source->Data->Type != EntityType::FlyingObject) return;
  if (BaseActor* sender = asActor(call.source->GetSourceActor())) sender->BuffManager.OnFlyingObjectDeath();
}

}  // namespace

void addCoreEvents(SkillEffectHandlers& handlers) {
  using enum ResEffectType;
  using Cores = BuffManager;
  handlers.add({
      {WeaponRoll, does<&Cores::OnRollingAction>()},
      {WeaponSpecial, does<&Cores::OnSpecialAttack>()},
      {WeaponNormal1, does<&Cores::OnNormalAttack, 1>()},
      {WeaponNormal2, does<&Cores::OnNormalAttack, 2>()},
      {WeaponNormal3, does<&Cores::OnNormalAttack, 3>()},
      {WeaponRollEnd, does<&Cores::OnRollingActionEnd>()},
      {WeaponSpecialEnd, does<&Cores::OnSpecialAttackEnd>()},
      {WeaponNormal1End, does<&Cores::OnNormalAttackEnd, 1>()},
      {WeaponNormal2End, does<&Cores::OnNormalAttackEnd, 2>()},
      {WeaponNormal3End, does<&Cores::OnNormalAttackEnd, 3>()},
      {WeaponRollHit, hits<&Cores::OnRollingActionHit>()},
      {WeaponSpecialHit, hits<&Cores::OnSpecialAttackHit>()},
      {WeaponNormal1Hit, hits<&Cores::OnNormalAttackHit, 1>()},
      {WeaponNormal2Hit, hits<&Cores::OnNormalAttackHit, 2>()},
      {WeaponNormal3Hit, hits<&Cores::OnNormalAttackHit, 3>()},
      {FlyingObjectHit, hits<&Cores::OnFlyingObjectHit>()},
      {FlyingObjectDeath, {"", flyingObjectDies, flyingObjectDies}},
  });
}

}  // namespace game
