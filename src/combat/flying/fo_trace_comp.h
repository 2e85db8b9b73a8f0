// Homing motion: the object starts off to one side, then turns towards an opponent at an increasing rate. It flies
// straight while the target is out of range or while it touches an actor. When the homing time is over, it aims at
// the target once more and keeps that direction.
#pragma once

#include "combat/flying/fo_motion.h"
#include "engine/core/math.h"

namespace game {

class FoTraceComp final : public FoBaseFuncComp {
 public:
  using FoBaseFuncComp::FoBaseFuncComp;

  void Init() override;
  void Update() override;
  void OnCollidedWithActor(BaseActor& hitActor) override;
  void OnTriggeredEnd() override;

 private:
  void launch();
  void ChangeTraceTargetUid(int uid);  // -1 picks the opponent nearest to the launch position
  void turnTowards(engine::Vec3 pos);
  float maxTraceTime() const;

  struct State {
    bool isFirstUpdate = true;
    int traceTargetUid = -1;
    engine::Vec3 initPos{0, 0, 0};
    float traceTick = 0;
    bool isEndTracing = false;
    float currentAngleVelocity = 0;  // degrees per second
    float angleAcceleration = 0;
    int touchedActorUid = -1;
  };
  State state_;
};

}  // namespace game
