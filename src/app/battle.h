// The managers of a fight, and the order in which they are updated in a frame. GameCore owns it and updates it
// unless the game is paused.
#pragma once

#include "actors/actor_manager.h"
#include "actors/ai/path_find_unit_manager.h"
#include "actors/ai/player_ai_event_manager.h"
#include "app/published.h"
#include "combat/emitters/emitter_manager.h"
#include "combat/flying/flying_object_manager.h"
#include "combat/interactables/interactable_manager.h"
#include "combat/summons/summon_manager.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/buff_factory.h"
#include "entities/colliders/colliders_manager.h"
#include "entities/navigation/nav_map.h"
#include "entities/navigation/room_to_logic_map.h"
#include "entities/navigation/simulator.h"
#include "entities/skill_effect.h"
#include "skills/elements/element_amplification.h"
#include "world/rooms/rooms_manager.h"
#include "world/stage/stage_manager.h"
#include "world/triggers/game_trigger_manager.h"
#include "world/triggers/game_trigger_timer_manager.h"
#include "world/triggers/trigger_area_manager.h"
#include "world/triggers/trigger_hooks.h"
#include "world/triggers/trigger_kinds.h"
#include "world/triggers/trigger_path_finding_node_manager.h"
#include "world/triggers/trigger_records.h"

namespace engine {
class Engine;
}

namespace game {

class GameManager;

class Battle {
 public:
  // Sets the pointers of `manager` to the managers that it owns.
  Battle(engine::Engine& engine, GameManager& manager);

  void Init();  // call once the tables are loaded
  void Update();

  // Ends all shots, summons and skills in flight, and their sounds. Drops stay.
  void endAttacks();

  SkillEffectHandlers skillEffects;
  BuffFactory buffs;
  Published<NavMap> navMap;
  Published<Simulator> simulator;
  Published<RoomToLogicMap> roomToLogicMap;
  Published<BattleMisc> misc;
  ElementAmplification amplification{misc, buffs};
  CollidersManager colliders;
  Published<ActorManager> actors;
  Published<PlayerAIEventManager> playerTasks;
  Published<PathFindUnitManager> waypoints;
  Published<EmitterManager> emitters;
  Published<SummonManager> summons;
  FlyingObjectManager flyingObjects;
  Published<InteractableManager> interactables;

  TriggerAssets triggerAssets;
  TriggerKinds triggerKinds;
  TriggerHooks triggerHooks;
  Published<GameTriggerTimerManager> triggerTimers;
  Published<GameTriggerManager> triggers;
  Published<TriggerAreaManager> triggerAreas;
  Published<TriggerPathFindingNodeManager> triggerWaypoints;
  Published<RoomsManager> rooms;
  Published<StageManager> stage;

 private:
  engine::Engine& engine_;
};

}  // namespace game
