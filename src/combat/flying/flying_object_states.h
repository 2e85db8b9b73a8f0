// The three states of a flying object: Prepare lasts one frame at the muzzle, Running is the flight, and Death
// lasts until the trail has faded.
#pragma once

#include "entities/entity_states_machine.h"

namespace game {

class FlyingObject;

class FlyingObjectStatePrepare final : public EntityBaseState {
 public:
  FlyingObjectStatePrepare(FlyingObject& subject, EntityStatesMachine& fsm);
  void Enter() override;
  void Update() override;

 private:
  FlyingObject& subject_;
};

class FlyingObjectStateRunning final : public EntityBaseState {
 public:
  FlyingObjectStateRunning(FlyingObject& subject, EntityStatesMachine& fsm);
  void Enter() override;
  void Update() override;

 private:
  FlyingObject& subject_;
};

class FlyingObjectStateDeath final : public EntityBaseState {
 public:
  FlyingObjectStateDeath(FlyingObject& subject, EntityStatesMachine& fsm);
  void Enter() override;
  void Update() override;

 private:
  FlyingObject& subject_;
};

}  // namespace game
