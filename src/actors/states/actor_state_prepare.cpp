#include "actors/states/actor_state_prepare.h"

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "framework/event_system.h"
#include "framework/game_config.h"
#include "presentation/audio_manager.h"
#include "presentation/camera/camera_manager.h"

namespace game {

bool ActorStatePrepare::hasBossIntro() const { return Subject.IsBoss() && !Subject.data.IsPlayer; }

void ActorStatePrepare::Enter() {
  ActorStateBase::Enter();
  Subject.feedback.StopMoveVFX();
  if (const std::vector<float>& color = Subject.data.res.actorColor; color.size() == 3)
    Subject.ActorController.SetArmatureColor({color[0] / 255, color[1] / 255, color[2] / 255, 1});

  const bool waits = hasBossIntro();
  stage_ = waits ? Stage::Asleep : Stage::Spawning;
  sleptTime_ = 0;
  Subject.ActorController.ShowBody(waits);
  if (!waits) return;

  EventSystem& events = EventSystem::Instance();
  cameraIn_ =
      events.AddListener(EventType::BOSS_CAMERA_IN_END, [this](EventArguments) { BossCameraInCallback(); });
  cameraOut_ = events.AddListener(EventType::BOSS_CAMERA_OUT_END, [this](EventArguments) {
    if (stage_ == Stage::Waking) stage_ = Stage::Spawning;
  });
  Subject.ActorController.PlayAnimation(Subject.data.sleepAniConfig);
}

void ActorStatePrepare::BossCameraInCallback() {
  if (stage_ != Stage::Asleep) return;
  stage_ = Stage::Waking;
  sleptTime_ = SubStateTimeSecondSinceEnter();
  const ResAnimationConfig* revive = Subject.data.reviveAniConfig;
  Subject.ActorController.PlayAnimation(revive);
  if (revive) AudioManager::Instance().PlaySound(revive->baseSFXPath);
}

void ActorStatePrepare::Update() {
  ActorStateBase::Update();
  if (stage_ == Stage::Asleep) return;
  if (!prepareFlag_) begin();
  if (SubStateTimeSecondSinceEnter() < prepareTick_ + sleptTime_) return;
  stage_ == Stage::Waking ? sendCameraBack() : curFSM.ChangeState(EntityStateID::Running);
}

void ActorStatePrepare::begin() {
  prepareFlag_ = true;
  const ActorData& data = Subject.data;
  prepareTick_ = 0;
  if (Subject.IsBoss()) prepareTick_ = data.reviveAniConfig ? data.reviveAniConfig->aniAllTimeMS / 1000 : 0;
  if (data.res.bornVFX.empty()) return;
  if (!Subject.IsBoss()) prepareTick_ = GameConfig::ActorBornTime;
  Subject.entrance.PlayBornVfx();
}

// This state also listens to the event posted here, so the boss starts fighting in the next frame. The hero may
// still be on his way to the place where he is to wait.
void ActorStatePrepare::sendCameraBack() {
  if (BaseActor* hero = Subject.manager.PlayerActor()) {
    CameraManager::Instance().CameraLookChange(hero->EntityGO);
    hero->forcedMove.release();
  }
  CameraManager::Instance().CameraLookExit();
  EventSystem::Instance().PostEvent(EventType::BOSS_CAMERA_OUT_END);
}

void ActorStatePrepare::Leave() {
  Subject.ActorController.ShowBody(true);
  Subject.feedback.AddSceneBar();
  stopListening();
  ActorStateBase::Leave();
}

void ActorStatePrepare::Reset() {
  ActorStateBase::Reset();
  prepareFlag_ = false;
  stopListening();  // A boss may return to the pool during its intro.
}

void ActorStatePrepare::stopListening() {
  cameraIn_ = {};
  cameraOut_ = {};
}

}  // namespace game
