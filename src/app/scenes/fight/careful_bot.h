// Plays like someone who heeds the warning markers: when an attack is about to hit the hero, it rolls out of the
// way. Everything else is left to auto battle.
#pragma once

namespace game {

class ActorManager;

class CarefulBot {
 public:
  void Update(const ActorManager& actors);
};

}  // namespace game
