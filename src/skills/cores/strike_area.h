// The round area in which a skill or a reaction strikes. Its visual effects are drawn with the radius 1, so they
// show the true radius when they are scaled by it.
#pragma once

#include <cstddef>
#include <string_view>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/core/math.h"
#include "framework/game_manager.h"

namespace game {

struct StrikeArea {
  engine::Vec3 center{0, 0, 0};
  float radius = 0;

  int play(std::string_view effect) const;  // returns the effect's id

  // Calls `strike` with each living enemy that is closer than the radius. A hit may add actors, but removes none.
  template <class Strike>
  void forEachEnemy(Strike strike) const {
    const ActorManager& actors = *GameManager::Instance().ActorManager;
    for (std::size_t i = 0, count = actors.GetCampActors(EntityCamp::Enemy).size(); i < count; ++i) {
      BaseActor& enemy = *actors.GetCampActors(EntityCamp::Enemy)[i];
      if (enemy.IsAlive() && glm::distance(center, enemy.position()) < radius) strike(enemy);
    }
  }
};

}  // namespace game
