/*
 * Brings a level up in a fixed order, environment, rooms and hero, hands each update on to the
 * rooms, and takes the level down through one shared teardown. It keeps no state of its own; what
 * it sets up and resets lives in the managers. Clearing with or without the hero follows the same
 * path and parts only at the actors.
 */
#include "world/stage/base_stage.h"

#include "actors/actor_manager.h"
#include "actors/ai/path_find_unit_manager.h"
#include "actors/ai/player_ai_event_manager.h"
#include "actors/base_actor.h"
#include "combat/emitters/emitter_manager.h"
#include "combat/flying/flying_object_manager.h"
#include "combat/interactables/interactable_manager.h"
#include "combat/summons/summon_manager.h"
#include "entities/colliders/colliders_manager.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "presentation/audio_manager.h"
#include "presentation/effects/effect_manager.h"
#include "presentation/effects/line_effect_manager.h"
#include "presentation/environment/environment_manager.h"
#include "ui/ui_manager.h"
#include "world/data/room_style.h"
#include "world/rooms/room.h"
#include "world/rooms/rooms_manager.h"
#include "world/triggers/game_trigger_manager.h"

namespace game {

void BaseStage::LoadStage(const LevelDef& level) {
  EnvironmentManager::Instance().LoadEnvironment(*level.style);
  GameManager::Instance().RoomManager->Load(level);
  initPlayer();
}

void BaseStage::initPlayer() {
  const GameManager& game = GameManager::Instance();
  // A hero who stayed through Clear is only fitted to the new environment; otherwise one is
  // created. If that fails, there is nobody to place and the rest is skipped.
  BaseActor* hero = game.ActorManager->PlayerActor();
  if (hero)
    hero->PlayerSetEnv();
  else if (hero = game.ActorManager->CreatePlayer(); !hero)
    return;
  // Relies on RoomManager->Load having run, since the current room and the birth position come
  // from there.
  const RoomsManager& rooms = *game.RoomManager;
  hero->entrance.InitStatue(rooms.getCurRoom()->GetSelfRealPos() + atHeight(rooms.playerBornPos()));
  // Otherwise auto battle would walk to its last goal, which was in another level.
  hero->targeting.SetTargetPos(hero->position(), FindSimilarNodeType::Cross);
}

void BaseStage::Update() { GameManager::Instance().RoomManager->Update(); }

void BaseStage::Clear() {
  AudioManager::Instance().StopAllSfx();
  clearWorld(true);
}

void BaseStage::ClearAll() { clearWorld(false); }

// The UI, the effects and the colliders come before the actors, because a hero who stays creates its own anew.
void BaseStage::clearWorld(bool keepsHero) {
  const GameManager& game = GameManager::Instance();
  Timer::Instance().TimeFlows("Default");
  UIManager::Instance().Reset();
  game.EffectManager->Reset();
  game.LineEffectManager->Reset();
  CollidersManager::Instance().Reset();
  game.PathFindUnitManager->Reset();
  game.PlayerAIEventManager->Clear();
  // The hero left here is the one that initPlayer picks up through PlayerActor in the next level.
  keepsHero ? game.ActorManager->ClearExceptPlayer() : game.ActorManager->Reset();
  game.InteractableManager->Reset();
  game.EmitterManager->Reset();
  FlyingObjectManager::Instance().Reset();
  game.SummonManager->Reset();
  game.RoomManager->Reset();
  game.triggerMgr->Reset();
  EnvironmentManager::Instance().ResetEnvironment();
}

}  // namespace game
