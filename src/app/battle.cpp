#include "app/battle.h"

#include "combat/flying/launch_effects.h"
#include "engine/engine.h"
#include "framework/game_manager.h"
#include "skills/buff_kinds.h"
#include "skills/skill_effects.h"

namespace game {

Battle::Battle(engine::Engine& engine, GameManager& board)
    : colliders(engine.assets),
      actors(engine.scene, engine.templates),
      flyingObjects(engine.scene, engine.templates),
      engine_(engine) {
  addSkillEffects(skillEffects);
  addFlyingObjectEffects(skillEffects);
  addBuffKinds(buffs);
  board.navMap = &navMap;
  board.Simulator = &simulator;
  board.Misc = &misc;
  board.ActorManager = &actors;
  board.PlayerAIEventManager = &playerTasks;
  board.PathFindUnitManager = &waypoints;
}

void Battle::Init() {
  navMap.Init(engine_.assets);
  actors.Init();
  flyingObjects.Init();
  colliders.Init();
}

// What the player has reached is done. All decide, then all act; then blows fall on where everybody stands, and
// then everybody moves.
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
