// An actor performs an action. It ends with the action, or when another one is ready, when he is interrupted, or
// when the player would rather walk.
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
