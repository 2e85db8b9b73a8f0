// Turns an actor's body to where he looks, and works out the angle of his blows (see facing_angles.h). Owned by
// the actor; SetRotation() runs in the pass of the movers, and at once when an action aims only once.
#pragma once

#include "actors/movement/facing_angles.h"

namespace game {

class BaseActor;

class ActorRotator {
 public:
  explicit ActorRotator(BaseActor& subject);

  void SetRotation();  // nothing while he may not turn
  void UpdateHitDirectAngle();

  // How far blows stay from straight up and down: an action may change it.
  void ChangeHitOffsetAngle(int angle) { state_.hitLimits = {angle, angle}; }
  void RecoverHitOffsetAngel();

  struct State {
    FacingAngles::Limits hitLimits;
    friend bool operator==(const State&, const State&) = default;
  };
  const State& state() const { return state_; }
  void Reset();

 private:
  void turnBody(int angle);

  BaseActor& subject_;
  State state_;
};

}  // namespace game
