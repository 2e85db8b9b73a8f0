// Moves an actor over the room's grid. Walking monsters follow their agent in the local avoidance (ORCA)
// Simulator. Every actor slides along obstacles and along the end of the grid. Owned by the actor. step() runs in
// lateUpdate(), after all actors are updated and all hits are resolved.
#pragma once

#include "engine/core/math.h"
#include "entities/move_component.h"
#include "entities/navigation/agent_id.h"
#include "entities/navigation/displace_type.h"

namespace game {

class BaseActor;

class NavMoveComponent {
 public:
  explicit NavMoveComponent(BaseActor& subject) : subject_(subject) {}

  void step();
  void SetMoveType(MoveType type, engine::Vec3 pos) { state_.end = {type, pos}; }  // not for avoidance

  // --- local avoidance, for walking monsters ---
  void joinAvoidance();
  void leaveAvoidance();  // Does nothing without an agent.
  bool isInAvoidance() const;
  void setPreferredVelocity(engine::Vec3 direct, float speed);  // Does nothing without an agent.

  struct State {
    AgentId agent;
    MoveEnd end;
    friend bool operator==(const State&, const State&) = default;
  };
  const State& state() const { return state_; }
  void Reset() { leaveAvoidance(), state_ = {}; }

 private:
  void UpdatePosByDisplaceType(DisplaceType displaceType);
  engine::Vec3 slideOf(engine::Vec3 direct, float length, DisplaceType displaceType) const;
  void followAgent();

  BaseActor& subject_;
  State state_;
};

}  // namespace game
