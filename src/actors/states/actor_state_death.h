// An actor has died. A monster drops what it has, lies there for a while and goes back to the pool. The player is
// offered to come back once in a run; when he doesn't, the run is lost.
#pragma once

#include "actors/states/actor_state_base.h"
#include "engine/core/callbacks.h"

namespace game {

class ActorStateDeath final : public ActorStateBase {
 public:
  ActorStateDeath(BaseActor& subject, EntityStatesMachine& fsm)
      : ActorStateBase(subject, fsm, EntityStateID::Death) {}

  void Enter() override;
  void Update() override;
  void Reset() override;

 private:
  void stopFighting();
  void drop();
  void healPlayerOfParasite();
  void lose();
  void offerResurrection();
  bool isOffered() const { return static_cast<bool>(succeeded_); }
  void OnResurrectionSucc();
  void OnResurrectionFail();
  void OnResurrected();
  void stopListening();

  bool deathFlag_ = false;          // the offer was declined
  engine::Registration succeeded_;  // both: while it is open
  engine::Registration failed_;
};

}  // namespace game
