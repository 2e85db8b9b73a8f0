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
  // In order. Only a boss's intro has the first two; all other actors begin with the last.
  enum class Stage {
    Asleep,   // the camera is on its way to the boss
    Waking,   // the camera shows the boss, and the hero is held
    Spawning  // the actor fights as soon as the spawn has taken its time
  };

  bool hasBossIntro() const;  // true for a boss that is not the player actor
  void begin();
  void BossCameraInCallback();
  void sendCameraBack();
  void stopListening();

  Stage stage_ = Stage::Spawning;
  float sleptTime_ = 0;       // seconds that the boss has waited for the camera
  float prepareTick_ = 0;     // duration of the spawn, in seconds
  bool prepareFlag_ = false;  // the spawn has started; it stays set through a resurrection
  engine::Registration cameraIn_;
  engine::Registration cameraOut_;
};

}  // namespace game
