// An actor is born: his birth effects play, and then he fights. A master sleeps until the camera has come to him,
// wakes, and fights when it is back with the player.
#pragma once

#include "actors/states/actor_state_base.h"
#include "engine/core/callbacks.h"

namespace game {

class ActorStatePrepare final : public ActorStateBase {
 public:
  ActorStatePrepare(BaseActor& subject, EntityStatesMachine& fsm)
      : ActorStateBase(subject, fsm, EntityStateID::Prepare) {}

  void Enter() override;
  void Update() override;
  void Leave() override;
  void Reset() override;

 private:
  bool isIntroduced() const;  // a master who is not the player
  void begin();
  void BossCameraInCallback();
  void sendCameraBack();
  void stopListening();

  float prepareTick_ = 0;     // seconds that it takes from its beginning
  bool prepareFlag_ = false;  // he was born: once in a life, whoever comes back from the dead
  bool bossInFlag_ = true;    // the camera is with him
  bool bossOutFlag_ = true;
  bool bossOutStart_ = true;
  float bossInCameraTime_ = 0;  // that he has waited for it
  engine::Registration cameraIn_;
  engine::Registration cameraOut_;
};

}  // namespace game
