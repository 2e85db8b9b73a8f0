#include "tools/views/entity_views.h"

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "combat/flying/flying_object.h"
#include "combat/flying/flying_object_manager.h"
#include "combat/interactables/base_interactable.h"
#include "combat/interactables/interactable_manager.h"
#include "combat/summons/base_summon.h"
#include "combat/summons/summon_manager.h"
#include "engine/scene/scene.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "tools/views/entity_helpers.h"
#include "tools/views/nav_map_helper.h"

namespace game {

void EntityViews::frame() {
  const GameManager& game = GameManager::Instance();
  const GameConfig& config = GameConfig::Instance();
  for (const auto& actor : game.ActorManager->Actors()) {
    engine::Object& body = *actor->EntityGO.get();
    if ((showsAll || config.IsDrawDashParams) && !body.get<ActorDebugHelper>())
      body.add<ActorDebugHelper>().Init(*actor);
    if ((showsAll || config.IsDrawNavPath) && !body.get<NavPathHelper>())
      body.add<NavPathHelper>().Init(actor->NavPath, actor->data);
    if (showsAll && !body.get<ActorColliderHelper>()) body.add<ActorColliderHelper>().Subject = actor.get();
  }
  if (!showsAll) return;
  for (const auto& shot : FlyingObjectManager::Instance().FOs())
    if (!shot->EntityGO->get<FOCollisionHelper>()) shot->EntityGO->add<FOCollisionHelper>().Subject = shot.get();
  for (const auto& thing : game.InteractableManager->Interactables())
    if (!thing->EntityGO->get<InteractableCollisionHelper>())
      thing->EntityGO->add<InteractableCollisionHelper>().Subject = thing.get();
  for (const auto& summon : game.SummonManager->Summons())
    if (!summon->EntityGO->get<SummonDebugHelper>()) summon->EntityGO->add<SummonDebugHelper>().Init(*summon);
}

void addDebugViews(engine::Scene& scene) {
  engine::Object& views = scene.create("DebugViews");
  views.add<NavMapHelper>();
  views.add<EntityViews>().showsAll = false;
}

}  // namespace game
