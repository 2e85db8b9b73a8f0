// What an entity does at the moment: one state of several, each an object that lives as long as the entity. A
// state is the current one before its Enter() runs. Changing to the current state leaves it and enters it again.
//
// A state that changes the machine inside its own Update() returns right after: it is not the current one any
// more.
#pragma once

#include <array>
#include <cstddef>

#include "entities/entity_types.h"

namespace game {

class BaseEntity;
class EntityStatesMachine;

class EntityBaseState {
 public:
  // Joins `fsm`, which must live as long.
  EntityBaseState(EntityStatesMachine& fsm, EntityStateID id);
  virtual ~EntityBaseState() = default;
  EntityBaseState(const EntityBaseState&) = delete;
  EntityBaseState& operator=(const EntityBaseState&) = delete;

  EntityStateID stateID() const { return stateID_; }
  float SubStateTimeSecondSinceEnter() const { return secondsSinceEnter_; }  // of game time

  // Of a state that holds a machine of its own: what that one does.
  virtual bool IsInState(EntityStateID id) const { return id == stateID_; }
  virtual EntityStateID GetCurState() const { return stateID_; }

  // Overrides call Enter, Update and Reset of the base first, and Leave last.
  virtual void Enter();
  virtual void Update();
  virtual void Leave() {}
  virtual void Reset() { secondsSinceEnter_ = 0; }

 protected:
  EntityStatesMachine& curFSM;

 private:
  const EntityStateID stateID_;
  float secondsSinceEnter_ = 0;
};

class EntityStatesMachine {
 public:
  EntityStatesMachine(BaseEntity& subject, EntityStateID defaultState)
      : subject_(subject), defaultState_(defaultState) {}
  EntityStatesMachine(const EntityStatesMachine&) = delete;
  EntityStatesMachine& operator=(const EntityStatesMachine&) = delete;

  BaseEntity& subject() const { return subject_; }

  void Awake() { ChangeState(defaultState_); }
  void Update();
  void ChangeState(EntityStateID id);
  void Reset();  // all states; then none is current, and none was left

  // The state itself, or what goes on inside it.
  bool IsCurState(EntityStateID id) const;
  EntityStateID GetCurState() const;  // the innermost one
  EntityStateID CurStateID() const;   // the one of this machine

 private:
  friend class EntityBaseState;  // each enters itself
  static constexpr std::size_t stateCount = static_cast<std::size_t>(EntityStateID::Death) + 1;

  BaseEntity& subject_;
  const EntityStateID defaultState_;
  std::array<EntityBaseState*, stateCount> states_{};
  EntityBaseState* curState_ = nullptr;
};

}  // namespace game
