#include "combat/interactables/interactable_effects.h"

#include <cmath>

#include "actors/actor_manager.h"
#include "combat/interactables/base_interactable.h"
#include "combat/interactables/interactable_manager.h"
#include "entities/skill_effect.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "framework/util/random_utils.h"

namespace game {
namespace {

// Arguments: [distance from the source, interactables...].
void createInteractables(const EffectCall& call) {
  if (!call.source) return;
  InteractableManager& manager = *GameManager::Instance().InteractableManager;
  for (std::size_t i = 1; i < call.effect.args.size(); ++i) {
    // Taken as radians, these whole numbers still spread all round the circle.
    const auto angle = static_cast<float>(RandomUtils::GetRandom(0, 360));
    const engine::Vec3 offset = engine::Vec3(std::cos(angle), 0, std::sin(angle)) * call.number(0);
    const int uid = manager.CreateInteractable(call.integer(i), call.source->position() + offset);
    if (BaseInteractable* created = manager.GetInteractableByUid(uid)) created->StartLogicMap();
  }
}

// Arguments: [radius round the source, or else round the target; 0 calls every drop].
void recycleFallingObj(const EffectCall& call) {
  const BaseEntity* collector = call.source ? call.source : call.target;
  if (!collector || !GameManager::Instance().ActorManager->PlayerActor()) return;
  const engine::Vec3 pos = collector->position();
  EventSystem::Instance().PostEvent(EventType::RECYCLE_ALL_FALLINGS,
                                    {pos.x, pos.y, pos.z, call.effect.args.text(0)});
}

}  // namespace

void addInteractableEffects(SkillEffectHandlers& handlers) {
  handlers.add({
      {ResEffectType::CreateInteractableObj, {.arguments = "n*n", .event = createInteractables}},
      {ResEffectType::RecycleFallingObj, {"n", recycleFallingObj, recycleFallingObj}},
  });
}

}  // namespace game
