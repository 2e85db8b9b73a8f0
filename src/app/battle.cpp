/*
 * Builds the managers of a fight, connects them through hooks and runs them in a fixed order. The
 * hooks let managers reach each other without holding references: a falling boss ends the attacks,
 * and a successful interaction reaches the triggers. They capture `this`, so the object must stay
 * at its address. Init reads the assets before the first Update.
 */
#include "app/battle.h"

#include "actors/base_actor.h"
#include "app/content/content_kinds.h"
#include "combat/interactables/base_interactable.h"
#include "engine/data/field_type.h"
#include "engine/engine.h"
#include "framework/game_manager.h"
#include "presentation/audio_manager.h"

namespace game {

// Members are built in the order of their declaration in the header, not of this list. Those
// passed to another constructor, such as navMap and simulator to roomToLogicMap, must stay
// declared before it.
Battle::Battle(engine::Engine& engine, GameManager& manager)
    : navMap(manager.navMap),
      simulator(manager.Simulator),
      roomToLogicMap(manager.RoomToLogicMap, navMap, simulator),
      misc(manager.Misc),
      colliders(engine.assets),
      actors(manager.ActorManager, engine.scene, engine.templates),
      playerTasks(manager.PlayerAIEventManager),
      waypoints(manager.PathFindUnitManager, actors, playerTasks),
      emitters(manager.EmitterManager, engine.scene),
      summons(manager.SummonManager, engine.scene, engine.templates),
      flyingObjects(engine.scene, engine.templates),
      interactables(manager.InteractableManager, engine.scene, engine.templates),
      triggerTimers(manager.triggerTimerMgr),
      triggers(manager.triggerMgr, triggerAssets, triggerKinds, triggerTimers),
      triggerAreas(manager.areaMgr, triggerAssets, triggerHooks, actors, triggers),
      triggerWaypoints(manager.pathFindingNodeMgr, triggerAssets, triggerHooks, waypoints),
      rooms(manager.RoomManager, engine.scene, engine.assets, engine.templates),
      stage(manager.StageManager, triggerAssets),
      engine_(engine) {
  // IsForest is passed as a function, so it is read when needed and not fixed at construction.
  addContentKinds(skillEffects, buffs, triggerKinds, {.isForest = [this] { return stage.IsForest; }});
  triggerHooks.placeCenter = [this] { return rooms.curPlaceCenter(); };
  actors.hooks.bossFalls.addForever([this] { endAttacks(); });
  interactables.hooks.succeeded = [this] {
    triggers.TriggerConditionForInteractive(InteractedSuccessfullyType::Any);
  };
  // Adds borrowed pointers to the drops; the interactable manager keeps ownership.
  triggerHooks.addFallingObjects = [this](std::vector<const BaseEntity*>& drops) {
    for (const auto& object : interactables.Interactables())
      if (object->data.isDrop()) drops.push_back(object.get());
  };
}

void Battle::Init() {
  navMap.Init(engine_.assets);
  actors.Init();
  emitters.Init();
  summons.Init();
  flyingObjects.Init();
  interactables.Init();
  colliders.Init();
  // Problems in the trigger assets are logged and don't stop the start.
  for (const engine::Findings& findings : triggerAssets.read(engine_.assets)) findings.logAll();
}

// First the waypoints and tasks that the hero has reached are completed. Then all actors decide, then all act.
// Hits are tested at the current positions, and only then does everything move. Rooms, timers and areas post
// their events before all that, and the triggers fire once the hits are known.
void Battle::Update() {
  // Without a hero, the stage, timers, areas and triggers stand still while everything else goes
  // on.
  if (actors.PlayerActor()) {
    stage.Update();
    triggerTimers.update();
    triggerAreas.Update();
  }
  waypoints.Update();
  playerTasks.Update();
  actors.PreUpdate();
  actors.Update();
  emitters.Update();
  flyingObjects.Update();
  summons.Update();
  interactables.Update();
  colliders.Update();
  if (actors.PlayerActor()) triggers.Update();
  actors.lateUpdate();
  flyingObjects.lateUpdate();
}

void Battle::endAttacks() {
  AudioManager::Instance().StopAllSfx();
  emitters.Reset();
  flyingObjects.Reset();
  summons.Reset();
  // Interactables are left out above, which is why drops stay. A dead or absent hero has nothing
  // to end here.
  if (BaseActor* hero = actors.PlayerActor(); hero && !hero->IsDead()) hero->endAttacks();
}

}  // namespace game
