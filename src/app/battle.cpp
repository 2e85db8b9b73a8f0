#include "app/battle.h"

#include "combat/flying/launch_effects.h"
#include "engine/engine.h"
#include "framework/game_manager.h"
#include "skills/buff_kinds.h"
#include "skills/skill_effects.h"

namespace game {

Battle::Battle(engine::Engine& engine, GameManager& manager)
    : colliders(engine.assets),
      actors(engine.scene, engine.templates),
      flyingObjects(engine.scene, engine.templates),
      engine_(engine) {
  addSkillEffects(skillEffects);
  addFlyingObjectEffects(skillEffects);
  addBuffKinds(buffs);
  manager.navMap = &navMap;
  manager.Simulator = &simulator;
  manager.Misc = &misc;
  manager.ActorManager = &actors;
  manager.PlayerAIEventManager = &playerTasks;
  manager.PathFindUnitManager = &waypoints;
}

void Battle::Init() {
  navMap.Init(engine_.assets);
  actors.Init();
  flyingObjects.Init();
  colliders.Init();
}

// First the waypoints and tasks that the hero has reached are completed. Then all actors decide, then all act.
// Hits are tested at the current positions, and only then does everything move.
void Battle::Update() {
  waypoints.Update();
  playerTasks.Update();
  actors.PreUpdate();
  actors.Update();
  flyingObjects.Update();
  colliders.Update();
  actors.lateUpdate();
  flyingObjects.lateUpdate();
}

}  // namespace game
