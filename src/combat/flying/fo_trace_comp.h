// Follows an opponent: it sets out to one side, then turns towards him, ever faster. Beyond a distance it flies
// straight on, and so it does while it touches somebody. When its time for that is over it aims at him once more
// and keeps that way.
#pragma once

#include "combat/flying/fo_motion.h"
#include "engine/core/math.h"

namespace game {

class FoTraceComp final : public FoBaseFuncComp {
 public:
  using FoBaseFuncComp::FoBaseFuncComp;

  void Init() override;
  void Update() override;
  void OnCollidedWithActor(BaseActor& struck) override;
  void OnTriggeredEnd() override;

 private:
  void setOut();
  void ChangeTraceTargetUid(int uid);  // -1: the nearest to where it began
  void rotationTowards(engine::Vec3 place);
  float maxTraceTime() const;

  struct State {
    bool isFirstUpdate = true;
    int traceTargetUid = -1;
    engine::Vec3 initPos{0, 0, 0};
    float traceTick = 0;
    bool isEndTracing = false;
    float currentAngleVelocity = 0;  // degrees a second
    float angleAcceleration = 0;
    int touchedActorUid = -1;
  };
  State state_;
};

}  // namespace game
