/*
 * Rates the hero in play by giving ratingOf() a function that reads attributes from his live data;
 * without a hero the rating is 0.
 */
#include "actors/actor_rating.h"

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "framework/game_manager.h"
#include "profile/growth/rating.h"

namespace game {

int GetPlayerActorPower() {
  const BaseActor* hero = GameManager::Instance().ActorManager->PlayerActor();
  if (!hero) return 0;
  return ratingOf([&data = hero->data](int attribute) {
    const auto id = static_cast<EntityAttributeMap>(attribute);
    // A Defense of 12.7 thus counts as 12, while an attribute of the default case keeps its
    // fraction.
    switch (id) {  // The getters of these four drop the fraction.
      case EntityAttributeMap::MaxHP:
        return static_cast<float>(data.MaxHP());
      case EntityAttributeMap::Defense:
        return data.Defense();
      case EntityAttributeMap::HurtReduce:
        return data.HurtReduce();
      case EntityAttributeMap::DamageEnhance:
        return data.DamageEnhance();
      default:
        return data.valueOf(id);
    }
  });
}

}  // namespace game
