// The state of a dead actor. A monster drops its loot, stays for a while and returns to the pool. The player is
// offered one resurrection per run; without it, the run is lost.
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
  void withdrawOffer() { stopListening(); }  // It is made anew.

 private:
  void stopFighting();
  void clearTheScene();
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
  engine::Registration succeeded_;  // both are set while the offer is open
  engine::Registration failed_;
};

}  // namespace game
