// Thrown motion: the object flies in an arc over all actors and lands on a ground position near the end of its
// lifetime. It hits only there. A ground marker warns of the landing.
#pragma once

#include "combat/flying/fo_motion.h"

namespace game {

class FoParabolaComp final : public FoBaseFuncComp {
 public:
  using FoBaseFuncComp::FoBaseFuncComp;

  void Init() override;
  void Update() override;
  bool IsFinishRunningTask() const override;

 private:
  void launch();
  void land();
  void openCollisionCheck();
  float distance() const;  // to the target, along the ground

  struct State {
    bool isFirstUpdate = true;
    float initDistance = 0;
    float initOffsetAngle = 0;  // degrees above the target at launch
    float xzMoveSpeed = 0;      // ground speed
    float parabolicTick = 0;
    bool isOpenCollisionChecked = false;
    bool isMoveToTargeted = false;  // it has landed
    bool hadHitFrame = false;       // it has had a frame on the ground in which to hit
  };
  State state_;
};

}  // namespace game
