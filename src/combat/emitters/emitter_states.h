// The three states of an emitter: Prepare lasts one frame, Running lasts for the lifetime or until the source
// dies, and Death lasts until the permanent effects have faded.
#pragma once

#include "entities/entity_states_machine.h"

namespace game {

class BaseEmitter;

class EmitterStatePrepare final : public EntityBaseState {
 public:
  EmitterStatePrepare(BaseEmitter& subject, EntityStatesMachine& fsm);
  void Enter() override;
  void Update() override;

 private:
  BaseEmitter& subject_;
};

class EmitterStateRunning final : public EntityBaseState {
 public:
  EmitterStateRunning(BaseEmitter& subject, EntityStatesMachine& fsm);
  void Enter() override;
  void Update() override;

 private:
  bool IsTimeout() const;

  BaseEmitter& subject_;
};

class EmitterStateDeath final : public EntityBaseState {
 public:
  EmitterStateDeath(BaseEmitter& subject, EntityStatesMachine& fsm);
  void Enter() override;
  void Update() override;

 private:
  BaseEmitter& subject_;
};

}  // namespace game
