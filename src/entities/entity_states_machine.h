// The state machine of an entity. Each state is an object that lives as long as the entity. A state becomes
// current before its Enter() runs. Changing to the current state leaves it and enters it again.
//
// A state that calls ChangeState() in its own Update() must return right afterwards, because it is no longer the
// current state.
#pragma once

#include <array>
#include <cstddef>

#include "entities/entity_types.h"

namespace game {

class BaseEntity;
class EntityStatesMachine;

class EntityBaseState {
 public:
  // Registers the state with `fsm`, which must live as long as the state.
  EntityBaseState(EntityStatesMachine& fsm, EntityStateID id);
  virtual ~EntityBaseState() = default;
  EntityBaseState(const EntityBaseState&) = delete;
  EntityBaseState& operator=(const EntityBaseState&) = delete;

  EntityStateID stateID() const { return stateID_; }
  float SubStateTimeSecondSinceEnter() const { return secondsSinceEnter_; }  // in game time
  // Returns false for a negative time, which stands for an unlimited one.
  bool hasLasted(float seconds) const { return seconds >= 0 && secondsSinceEnter_ >= seconds; }

  // A state with a nested state machine overrides these to report the nested state.
  virtual bool IsInState(EntityStateID id) const { return id == stateID_; }
  virtual EntityStateID GetCurState() const { return stateID_; }

  // Overrides call the base version first in Enter(), Update() and Reset(), and last in Leave().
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
  void Reset();  // resets all states and clears the current one without calling Leave()

  EntityBaseState* GetState(EntityStateID id) const { return states_[static_cast<std::size_t>(id)]; }  // or null
  bool ContainsState(EntityStateID id) const { return GetState(id) != nullptr; }

  // Matches the current state or its nested state.
  bool IsCurState(EntityStateID id) const;
  EntityStateID GetCurState() const;  // the innermost state
  EntityStateID CurStateID() const;   // the state of this machine, ignoring nested ones

 private:
  friend class EntityBaseState;  // each state registers itself
  static constexpr std::size_t stateCount = static_cast<std::size_t>(EntityStateID::Death) + 1;

  BaseEntity& subject_;
  const EntityStateID defaultState_;
  std::array<EntityBaseState*, stateCount> states_{};
  EntityBaseState* curState_ = nullptr;
};

}  // namespace game
