// Effects that force an actor to move or allow it to. Only SkillEffect::Event() handles them.
#include "actors/ai/path_find_unit_manager.h"
#include "actors/base_actor.h"
#include "actors/effect_arguments.h"
#include "engine/data/fields.h"
#include "entities/colliders/colliders_manager.h"
#include "framework/tables/rows/effect_type.h"
#include "framework/util/vector_utils.h"
#include "skills/effects/families.h"

namespace game {
namespace {

// Knocks the target back from where the attacker stands or, if there is no source any more, from
// the position stored in the context. The parsed arguments are not read here; Backoff receives the
// whole effect instead.
void knockBack(BaseActor& target, const EffectCall& call, const BackoffArguments&) {
  const engine::Vec3 from = call.source ? call.source->position() : call.ext.SkillSourcePos;
  target.forcedMove.Backoff(call.ext.SkillSrcColliderCenter, from, call.effect, MoveInfoSource::SkillEffect);
}

// The attacker recoils from an actor whose row has isBackPush.
void recoil(BaseActor&, const EffectCall& call, const BackPushArguments&) {
  // The one that moves is the source of the call, not its target, which is why the first parameter
  // has no name.
  BaseActor* attacker = asActor(call.source);
  if (!attacker || !call.ext.HurtActorCollider) return;
  const EntityCollider* hurtBox = CollidersManager::Instance().get(call.ext.HurtActorCollider);
  // The victim is found through the hurt box that was hit. If any link from the collider id to the
  // actor is absent, there is no recoil.
  const BaseActor* victim = hurtBox ? asActor(hurtBox->subject()) : nullptr;
  if (!victim || !victim->data.res.isBackPush) return;
  // The vector runs from the victim to the attacker, so it points away from the victim. Swapping
  // the two positions would push the attacker into it.
  attacker->forcedMove.BackPush(VectorUtils::GetXZPlatVectorAtoB(victim->position(), attacker->position()),
                                call.effect, MoveInfoSource::SkillEffect);
}

void allowDash(BaseActor& target, const EffectCall&) { target.forcedMove.SetIsCanDash(true); }

void bumpWall(BaseActor& target, const EffectCall& call, const BumpWallArguments&) {
  // The first call starts the bump. A further call while that bump is under way makes the actor
  // rebound instead of starting another.
  if (target.wallBump.IsStartBump())
    target.wallBump.ExcuteReboundBumpWall();
  else
    target.wallBump.StartBumpWall(call.effect);
}

// Acts on the player's hero, whatever the source or target of the call. Without a hero it does
// nothing.
void parkPlayer(const EffectCall&) {
  if (BaseActor* hero = GameManager::Instance().ActorManager->PlayerActor()) hero->forcedMove.SetPark(true);
}

void walkToWaypoint(const EffectCall&) { GameManager::Instance().PathFindUnitManager->FindNextPathFindUnit(); }

// It would let the actor home in on its opponent, which nothing uses.
struct TraceOppoActorArguments {
  float milliseconds = 0;
  static const engine::Fields& fields() {
    using A = TraceOppoActorArguments;
    static const engine::Fields list = engine::Fields::of<A>({
        {"milliseconds", &A::milliseconds, "has no effect", requiredArgument},
    });
    return list;
  }
};
void trace(const EffectCall&, const TraceOppoActorArguments&) {}

}  // namespace

// Functions that take a target are wrapped in onTarget, those that need only the call in
// effectKind. None is wrapped in scaled or onlyMulti, unlike the healing and damage effects.
void addMoveEffects(SkillEffectHandlers& handlers) {
  using enum ResEffectType;
  handlers.add({
      {BackoffSingle, onTarget(knockBack)},
      {BackPush, onTarget(recoil)},
      {OpenDash, onTarget(allowDash)},
      {BumpWall, onTarget(bumpWall)},
      {Park, effectKind(parkPlayer)},
      {FindNextInteractableGo, effectKind(walkToWaypoint)},
      {TraceOppoActor, effectKind(trace)},
  });
}

}  // namespace game
