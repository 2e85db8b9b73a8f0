// The families of skill effects, and the helpers that they share.
#pragma once

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "entities/base_entity.h"
#include "entities/entity_data.h"
#include "entities/skill_effect.h"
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
void addCoreEvents(SkillEffectHandlers& handlers);  // notify the cores of their owner's actions

// Returns null if the entity is null or not an actor.
inline BaseActor* asActor(BaseEntity* entity) {
  return entity && entity->Data->Type == EntityType::Actor ? static_cast<BaseActor*>(entity) : nullptr;
}

// Most effects need an actor as their target, and do nothing without one.
template <auto act>
void onTarget(const EffectCall& call) {
  if (BaseActor* target = asActor(call.target)) act(*target, call);
}

// Calls `act` for each living opponent in an area around the source, or around its last position if it is gone.
// Does nothing if neither is known.
template <class Act>
void onOpponentsAround(const EffectCall& call, engine::Vec2 size, Act act) {
  const CacheSourceData& cached = call.ext.CacheData;
  if (!call.source && !cached.lastPosition) return;
  const ActorArea area{.center = call.source ? call.source->position() : *cached.lastPosition,
                       .half = ActorArea::sizeOf(call.integer(0), size),
                       .camp = GetOppoCamp(call.source ? call.source->Data->Camp : cached.CacheCamp),
                       .isNeedRunning = true};
  const ActorManager& actors = *GameManager::Instance().ActorManager;
  for (std::size_t i = 0; i < actors.GetCampActors(area.camp).size(); ++i) {
    BaseActor& actor = *actors.GetCampActors(area.camp)[i];
    if (ActorManager::isIn(area, actor)) act(actor);
  }
}

}  // namespace game
