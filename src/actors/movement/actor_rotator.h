// Rotates an actor's body to its facing and computes the attack angle (see facing_angles.h). Owned by the actor.
// SetRotation() runs in lateUpdate(), except during hit-stop, and also at the start of an action that aims only
// once.
#pragma once

#include "actors/movement/facing_angles.h"

namespace game {

class BaseActor;

class ActorRotator {
 public:
  explicit ActorRotator(BaseActor& subject);

  void SetRotation();  // Does nothing while the actor may not turn.
  void UpdateHitDirectAngle();

  // Set and restore the minimum angle between attacks and the screen's vertical. An action may override it.
  void ChangeHitOffsetAngle(int angle) { state_.hitLimits = {angle, angle}; }
  void RecoverHitOffsetAngel();

  struct State {
    FacingAngles::Limits hitLimits;
    int targetAngle = 0;       // to which the body turns
    int PerRotateAngle = 180;  // the largest turn of the body in a frame, in degrees
    friend bool operator==(const State&, const State&) = default;
  };
  const State& state() const { return state_; }
  void Reset();

 private:
  void turnBody(float angle);

  BaseActor& subject_;
  State state_;
};

}  // namespace game
