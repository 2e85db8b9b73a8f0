// Finds one of the hero's cores, for a buff on another entity that takes its values from it.
#pragma once

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "entities/buffs/base_core_buff.h"
#include "framework/game_manager.h"

namespace game {

// Returns null if there is no hero, or the hero doesn't have the core. Don't keep the result across frames.
template <class Core>
const Core* coreOfHero(CoreBuffType type) {
  const BaseActor* hero = GameManager::Instance().ActorManager->PlayerActor();
  return hero ? dynamic_cast<const Core*>(hero->BuffManager.GetCoreBuff(type)) : nullptr;
}

}  // namespace game
