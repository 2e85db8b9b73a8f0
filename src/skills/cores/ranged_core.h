// A skill that strikes at an enemy within its search range. It is used automatically while there is one.
#pragma once

#include "actors/base_actor.h"
#include "skills/cores/element_core.h"
#include "skills/cores/target_choice.h"

namespace game {

class RangedCore : public ElementCore {
 public:
  virtual float FoundDistance() const = 0;
  bool IsAutoUsable() const final { return isEnemyWithin(owner().position(), FoundDistance()); }

 protected:
  using ElementCore::ElementCore;

  TargetChoice& search(float range) { return choice_.find(owner().position(), range); }
  TargetChoice& search() { return search(FoundDistance()); }

 private:
  TargetChoice choice_;
};

}  // namespace game
