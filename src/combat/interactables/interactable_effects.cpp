/*
 * Implements two skill effects and registers them by type. One creates interactables around the
 * source and has each start its footprint; the other posts an event that asks drops to come, and
 * moves nothing itself. Each has an argument struct whose fields() table ties argument names to
 * members.
 */
#include "combat/interactables/interactable_effects.h"

#include <cmath>

#include "actors/actor_manager.h"
#include "combat/interactables/base_interactable.h"
#include "combat/interactables/interactable_manager.h"
#include "engine/data/fields.h"
#include "entities/effect_kind.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "framework/tables/rows/effect_type.h"
#include "framework/util/random_utils.h"

namespace game {
namespace {

// A repeated id makes another object, since the list is walked entry by entry.
struct CreateInteractablesArguments {
  float distance = 0;
  Repeated<int> interactables;

  static const engine::Fields& fields() {
    using A = CreateInteractablesArguments;
    static const engine::Fields list = engine::Fields::of<A>({
        {"distance", &A::distance, "from the source", requiredArgument},
        {"interactables", &A::interactables, "one object each", {.required = true, .refersTo = "ResInteractable"}},
    });
    return list;
  }
};

void createInteractables(const EffectCall& call, const CreateInteractablesArguments& args) {
  if (!call.source) return;
  InteractableManager& manager = *GameManager::Instance().InteractableManager;
  for (const int id : args.interactables) {
    // Taken as radians, these whole numbers still spread all round the circle.
    const auto angle = static_cast<float>(RandomUtils::GetRandom(0, 360));
    // With a distance of 3, an angle of 0 gives (3, 0, 0) and an angle of 90 gives about (-1.34,
    // 0, 2.68). The height stays the source's.
    const engine::Vec3 offset = engine::Vec3(std::cos(angle), 0, std::sin(angle)) * args.distance;
    const int uid = manager.CreateInteractable(id, call.source->position() + offset);
    // Creation returns only a uid, so the object is looked up by it, and null means that there is
    // nothing to mark.
    if (BaseInteractable* created = manager.GetInteractableByUid(uid)) created->StartLogicMap();
  }
}

struct RecycleFallingObjArguments {
  float radius = 0;
  static const engine::Fields& fields() {
    using A = RecycleFallingObjArguments;
    static const engine::Fields list = engine::Fields::of<A>({
        {"radius", &A::radius, "drops this close to the source come to the hero; 0 calls all drops",
         requiredArgument},
    });
    return list;
  }
};

void recycleFallingObj(const EffectCall& call, const RecycleFallingObjArguments& args) {
  // With no source the target collects; with neither, or without a hero to fly to, nothing is
  // posted.
  const BaseEntity* collector = call.source ? call.source : call.target;
  if (!collector || !GameManager::Instance().ActorManager->PlayerActor()) return;
  const engine::Vec3 pos = collector->position();
  // Listeners depend on this order: the position, then the radius, which isn't compared with
  // anything here.
  EventSystem::Instance().PostEvent(EventType::RECYCLE_ALL_FALLINGS, {pos.x, pos.y, pos.z, args.radius});
}

}  // namespace

void addInteractableEffects(SkillEffectHandlers& handlers) {
  handlers.add({
      {ResEffectType::CreateInteractableObj, effectKind(createInteractables)},
      {ResEffectType::RecycleFallingObj, scaled(effectKind(recycleFallingObj))},
  });
}

}  // namespace game
