// The three states of a summon: Prepare lasts one frame, Running lasts for the lifetime, and Death for the row's
// deathRemainTime.
#pragma once

#include "entities/entity_states_machine.h"

namespace game {

class BaseSummon;

class SummonStatePrepare final : public EntityBaseState {
 public:
  SummonStatePrepare(BaseSummon& subject, EntityStatesMachine& fsm);
  void Enter() override;
  void Update() override;

 private:
  BaseSummon& subject_;
};

class SummonStateRunning final : public EntityBaseState {
 public:
  SummonStateRunning(BaseSummon& subject, EntityStatesMachine& fsm);
  void Enter() override;
  void Update() override;
  bool IsTimeout() const;

 private:
  BaseSummon& subject_;
  float lifetimeSecond_ = 0;
};

class SummonStateDeath final : public EntityBaseState {
 public:
  SummonStateDeath(BaseSummon& subject, EntityStatesMachine& fsm);
  void Enter() override;
  void Update() override;

 private:
  BaseSummon& subject_;
};

}  // namespace game
