/*
 * Polls the ActorManager to move uids from the living to the dying list, and drops them once their
 * actor is gone.
 */
#include "world/rooms/room_monster_manager.h"

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "framework/game_manager.h"

namespace game {

void RoomMonsterManager::Update() {
  const ActorManager& actors = *GameManager::Instance().ActorManager;
  // Pruned before the living are checked, so a monster found dead below counts as dying until at
  // least the next update.
  std::erase_if(inStateDeathMonsters_, [&](int uid) { return !actors.GetActorByUid(uid); });
  std::erase_if(monsters_, [&](int uid) {
    const BaseActor* monster = actors.GetActorByUid(uid);
    if (monster && monster->IsDead()) inStateDeathMonsters_.push_back(uid);
    return !monster || monster->IsDead() || monster->NeedDestroy();
  });
}

void RoomMonsterManager::Reset() {
  monsters_.clear();
  inStateDeathMonsters_.clear();
}

}  // namespace game
