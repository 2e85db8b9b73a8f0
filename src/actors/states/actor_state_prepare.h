// The spawn state: the actor's spawn effects play, and then it fights. A boss has an intro: it sleeps until the
// camera reaches it, wakes up, and fights once the camera returns to the hero.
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
  bool hasBossIntro() const;  // true for a boss that is not the player actor
  void begin();
  void BossCameraInCallback();
  void sendCameraBack();
  void stopListening();

  float prepareTick_ = 0;     // duration of the spawn, in seconds
  bool prepareFlag_ = false;  // the spawn has started; it stays set through a resurrection
  bool bossInFlag_ = true;    // the camera has reached the boss
  bool bossOutFlag_ = true;
  bool bossOutStart_ = true;
  float bossInCameraTime_ = 0;  // seconds spent waiting for the camera
  engine::Registration cameraIn_;
  engine::Registration cameraOut_;
};

}  // namespace game
