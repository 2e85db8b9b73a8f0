// Commands that an actor gives himself, as the mind of auto battle wants them. Each answers whether it was given.
// Owned by the actor; it keeps nothing.
#pragma once

#include "engine/core/math.h"

namespace game {

class BaseActor;

class ActorAutoCommands {
 public:
  explicit ActorAutoCommands(BaseActor& subject) : subject_(subject) {}

  bool AutoRoll(const BaseActor* target);  // none: to where he walks by himself
  bool AutoRoll(engine::Vec3 targetPos);
  bool AutoRollUseDirect(engine::Vec3 stick);
  bool AutoAttack(const BaseActor* target);

  int GetRollRemainCount() const;
  int GetRollMaxCount() const;

 private:
  BaseActor& subject_;
};

}  // namespace game
