// Everything that fights, and the order of one frame of the fight. The running game owns it and advances it while
// nothing holds the game.
#pragma once

#include "actors/actor_manager.h"
#include "actors/ai/path_find_unit_manager.h"
#include "actors/ai/player_ai_event_manager.h"
#include "combat/flying/flying_object_manager.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/buff_factory.h"
#include "entities/colliders/colliders_manager.h"
#include "entities/navigation/nav_map.h"
#include "entities/navigation/simulator.h"
#include "entities/skill_effect.h"

namespace engine {
class Engine;
}

namespace game {

class GameManager;

class Battle {
 public:
  // Puts its managers on the board.
  Battle(engine::Engine& engine, GameManager& board);

  void Init();  // once the tables are there
  void Update();

  SkillEffectHandlers skillEffects;
  BuffFactory buffs;
  NavMap navMap;
  Simulator simulator;
  BattleMisc misc;
  CollidersManager colliders;
  ActorManager actors;
  PlayerAIEventManager playerTasks;
  PathFindUnitManager waypoints{actors, playerTasks};
  FlyingObjectManager flyingObjects;

 private:
  engine::Engine& engine_;
};

}  // namespace game
