// Bounces from each opponent that it strikes to another one near him, so many times. Whom it has left it can
// strike again on its way back.
#pragma once

#include "combat/flying/fo_motion.h"
#include "engine/core/math.h"

namespace game {

class FoCatapultComp final : public FoBaseFuncComp {
 public:
  using FoBaseFuncComp::FoBaseFuncComp;

  void Init() override;
  bool IsFinishRunningTask() const override;
  void OnCollidedWithActor(BaseActor& struck) override;

 private:
  engine::Vec3 wayFrom(const BaseActor& struck);

  struct State {
    int remainCount = 0;        // hits that it still has
    int currentTargetUid = -1;  // whom it was sent to last
    int struckUid = -1;         // who was struck last
  };
  State state_;
};

}  // namespace game
