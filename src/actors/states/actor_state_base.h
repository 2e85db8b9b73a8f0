// The base of all actor states. It gives them their subject as a BaseActor.
#pragma once

#include "entities/entity_states_machine.h"

namespace game {

class BaseActor;

class ActorStateBase : public EntityBaseState {
 public:
  ActorStateBase(BaseActor& subject, EntityStatesMachine& fsm, EntityStateID id)
      : EntityBaseState(fsm, id), Subject(subject) {}

 protected:
  BaseActor& Subject;
};

}  // namespace game
