// Sends the commands of auto battle to the actor. Each Auto function returns whether it sent one. Owned by the
// actor; stateless.
#pragma once

#include "engine/core/math.h"

namespace game {

class BaseActor;

class ActorAutoCommands {
 public:
  explicit ActorAutoCommands(BaseActor& subject) : subject_(subject) {}

  bool AutoRoll(const BaseActor* target);  // Rolls along the path to TargetPos if `target` is null.
  bool AutoRoll(engine::Vec3 targetPos);
  bool AutoRollUseDirect(engine::Vec3 stick);
  bool AutoAttack(const BaseActor* target);

  int GetRollRemainCount() const;
  int GetRollMaxCount() const;

 private:
  BaseActor& subject_;
};

}  // namespace game
