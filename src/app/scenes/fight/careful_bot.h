// Plays like someone who heeds the warning markers: when an attack is about to hit the hero, it rolls out of the
// way. Everything else is left to auto battle.
#pragma once

#include "engine/core/math.h"

namespace game {

class ActorManager;
class BaseActor;

class CarefulBot {
 public:
  void Update(const ActorManager& actors);

 private:
  double lastRoll_ = 0;  // game time
};

}  // namespace game
