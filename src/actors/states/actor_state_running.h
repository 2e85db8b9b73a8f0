// The state of an active actor. Its substates are RFree and RSkill, and it leads to Death.
#pragma once

#include "actors/states/actor_state_rfree.h"
#include "actors/states/actor_state_rskill.h"

namespace game {

class ActorStateRunning final : public ActorStateBase {
 public:
  ActorStateRunning(BaseActor& subject, EntityStatesMachine& fsm);

  bool IsInState(EntityStateID id) const override { return machine_.CurStateID() == id; }
  EntityStateID GetCurState() const override { return machine_.GetCurState(); }

  void Enter() override;
  void Update() override;
  void Leave() override;
  void Reset() override;

 private:
  EntityStatesMachine machine_;
  ActorStateRFree free_;
  ActorStateRSkill skill_;
};

}  // namespace game
