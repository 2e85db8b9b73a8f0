// The three states of an interactable. Prepare lasts one frame, or the first part of a drop's fall. In Running it
// waits to be used. Death shows that it has been used, for a while or for good.
#pragma once

#include "engine/core/callbacks.h"
#include "entities/entity_states_machine.h"
#include "framework/event_system.h"

namespace game {

class BaseInteractable;

class InteractableStateBase : public EntityBaseState {
 public:
  void Leave() override { recycleCalled_ = {}; }
  void Reset() override;

 protected:
  InteractableStateBase(BaseInteractable& subject, EntityStatesMachine& fsm, EntityStateID id)
      : EntityBaseState(fsm, id), Subject(subject) {}

  // Listens to RECYCLE_ALL_FALLINGS until the state is left.
  void listenForRecycle(EventSystem::Listener listener);

  BaseInteractable& Subject;

 private:
  engine::Registration recycleCalled_;
};

class InteractableStatePrepare final : public InteractableStateBase {
 public:
  InteractableStatePrepare(BaseInteractable& subject, EntityStatesMachine& fsm)
      : InteractableStateBase(subject, fsm, EntityStateID::Prepare) {}
  void Enter() override;
  void Update() override;

 private:
  bool forceRunning_ = false;
};

class InteractableStateRunning final : public InteractableStateBase {
 public:
  InteractableStateRunning(BaseInteractable& subject, EntityStatesMachine& fsm)
      : InteractableStateBase(subject, fsm, EntityStateID::Running) {}
  void Enter() override;
  void Update() override;
  bool IsTimeout() const;
};

class InteractableStateDeath final : public InteractableStateBase {
 public:
  InteractableStateDeath(BaseInteractable& subject, EntityStatesMachine& fsm)
      : InteractableStateBase(subject, fsm, EntityStateID::Death) {}
  void Enter() override;
  void Update() override;
};

}  // namespace game
