// Is thrown at a place on the ground: up in a bow, over all heads, and down on it when its time is nearly over. It
// strikes only there. A marker on the ground warns of it.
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
  void setOut();
  void land();
  void openCollisionCheck();
  float distance() const;  // to its target, on the ground

  struct State {
    bool isFirstUpdate = true;
    float initDistance = 0;
    float initOffsetAngle = 0;  // so far above its target it aims at first
    float xzMoveSpeed = 0;      // over the ground
    float parabolicTick = 0;
    bool isOpenCollisionChecked = false;
    bool isMoveToTargeted = false;  // it has landed
    bool hasStruck = false;         // a frame ago or more
  };
  State state_;
};

}  // namespace game
