/*
 * Finds the name in two steps, from weapon to actor and from actor to table row; a missing row
 * gives an empty name.
 */
#include "screens/hero/hero_name.h"

#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/actor_tables.h"
#include "profile/player.h"

namespace game {

std::string heroNameOf(int weaponID) {
  const int actor = GameManager::Instance().Player->Weapon.GetActorID(weaponID);
  const ResActor* row = ResourcesManager::Instance().GetResActor(actor);
  return row ? row->name : std::string();
}

}  // namespace game
