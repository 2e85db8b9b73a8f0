// Bouncing motion: after each hit the object flies on to another opponent nearby, up to a set number of hits. It
// can return to an actor that it has hit before, but only after it has left that actor.
#pragma once

#include "combat/flying/fo_motion.h"
#include "engine/core/math.h"

namespace game {

class FoCatapultComp final : public FoBaseFuncComp {
 public:
  using FoBaseFuncComp::FoBaseFuncComp;

  void Init() override;
  void Update() override;
  bool IsFinishRunningTask() const override;
  void OnCollidedWithActor(BaseActor& hitActor) override;

 private:
  engine::Vec3 bounceDirection(const BaseActor& hitActor);

  struct State {
    int remainCount = 0;        // hits left
    int currentTargetUid = -1;  // the latest bounce target
  };
  State state_;
};

}  // namespace game
