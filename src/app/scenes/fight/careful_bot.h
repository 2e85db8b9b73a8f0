// Plays as somebody does who heeds the warning marks: when a blow is about to fall on the hero, he rolls out of
// its way. All else he leaves to the auto battle.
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
