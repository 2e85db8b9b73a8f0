// The families of skill effects, and the helpers that they share.
#pragma once

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "entities/base_entity.h"
#include "entities/effect_kind.h"
#include "entities/entity_data.h"
#include "framework/entity_type.h"
#include "framework/game_manager.h"
#include "skills/skill_effects.h"

namespace game {

void addHurtEffects(SkillEffectHandlers& handlers);  // damage
void addHealEffects(SkillEffectHandlers& handlers);
void addBuffEffects(SkillEffectHandlers& handlers);                                  // add and remove buffs
void addControlEffects(SkillEffectHandlers& handlers);                               // hit stun, hit-stop, hiding
void addMoveEffects(SkillEffectHandlers& handlers);                                  // knockback, dash, wall bump
void addStageEffects(SkillEffectHandlers& handlers, const SkillEffectHooks& hooks);  // camera and sound
void addCoreEvents(SkillEffectHandlers& handlers);  // tell buffs what their owner does

// The help of arguments that several effects have.
inline constexpr const char* areaShapeHelp = "0: a square, and only its width counts; 1: a rectangle";
inline constexpr const char* attackFactorHelp = "the factor of the source's attack";

// Returns null if the entity is null or not an actor.
inline BaseActor* asActor(BaseEntity* entity) {
  return entity && entity->Data->Type == EntityType::Actor ? static_cast<BaseActor*>(entity) : nullptr;
}

// Most effects need an actor as their target, and do nothing without one.
inline SkillEffectKind onTarget(void (*act)(BaseActor& target, const EffectCall& call)) {
  return effectKind([act](const EffectCall& call) {
    if (BaseActor* target = asActor(call.target)) act(*target, call);
  });
}
template <class Arguments>
SkillEffectKind onTarget(void (*act)(BaseActor& target, const EffectCall& call, const Arguments& args)) {
  return {.arguments = &engine::recordType<Arguments>, .event = [act](const EffectCall& call) {
            if (BaseActor* target = asActor(call.target))
              act(*target, call, readArguments<Arguments>(call.effect.args));
          }};
}

// Calls `act` for each living opponent in an area around the source, or around its last position if it is gone.
// Does nothing if neither is known. See ActorArea::sizeOf() for the area's shape.
template <class Act>
void onOpponentsAround(const EffectCall& call, int shape, engine::Vec2 size, Act act) {
  const CacheSourceData& cached = call.ext.CacheData;
  if (!call.source && !cached.lastPosition) return;
  const ActorArea area{.center = call.source ? call.source->position() : *cached.lastPosition,
                       .half = ActorArea::sizeOf(shape, size),
                       .camp = GetOppoCamp(call.source ? call.source->Data->Camp : cached.CacheCamp),
                       .isNeedRunning = true};
  const ActorManager& actors = *GameManager::Instance().ActorManager;
  for (std::size_t i = 0; i < actors.GetCampActors(area.camp).size(); ++i) {
    BaseActor& actor = *actors.GetCampActors(area.camp)[i];
    if (ActorManager::isIn(area, actor)) act(actor);
  }
}

}  // namespace game
