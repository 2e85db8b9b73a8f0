// The state of an actor that performs an action. It ends when the action ends, another action is ready, the actor
// is interrupted, or the player cancels the action with the move stick.
#pragma once

#include "actors/states/actor_state_base.h"

namespace game {

class ActorStateRSkill final : public ActorStateBase {
 public:
  ActorStateRSkill(BaseActor& subject, EntityStatesMachine& fsm)
      : ActorStateBase(subject, fsm, EntityStateID::RSkill) {}

  void Enter() override;
  void Update() override;
  void Leave() override;

 private:
  bool isOverriddenByStick() const;
  void updateStiffness();
};

}  // namespace game
