// Moves an actor over the grid of the room: the player, and monsters in an action, slide along what stands in
// their way; walking monsters stand where the crowd has room for them. Owned by the actor; step() is a pass of its
// own, when all actors are up to date and all blows have fallen.
#pragma once

#include "entities/navigation/nav_map.h"
#include "entities/navigation/simulator.h"

namespace game {

class BaseActor;

class NavMoveComponent {
 public:
  explicit NavMoveComponent(BaseActor& subject) : subject_(subject) {}

  void step();

  // --- the crowd of walking monsters ---
  void joinCrowd();
  void leaveCrowd();  // nothing when he isn't in it
  bool isInCrowd() const;
  void setCrowdVelocity(engine::Vec3 direct, float speed);  // how he would like to walk; nothing when he isn't

  struct State {
    AgentId agent;
    friend bool operator==(const State&, const State&) = default;
  };
  const State& state() const { return state_; }
  void Reset() { leaveCrowd(); }

 private:
  void UpdatePosByDisplaceType(DisplaceType displaceType);
  void followCrowd();

  BaseActor& subject_;
  State state_;
};

}  // namespace game
