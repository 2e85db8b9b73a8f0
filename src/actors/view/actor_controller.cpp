#include "actors/view/actor_controller.h"

#include <glm/gtc/noise.hpp>

#include "actors/base_actor.h"
#include "actors/view/elbow_room.h"
#include "framework/timer.h"
#include "presentation/camera/camera_manager.h"
#include "presentation/rigs/rig_animation_controller.h"

namespace game {
namespace {

constexpr float shakeSize = 1.2f;            // world units, peak to peak
constexpr float defaultShakePeriod = 0.05f;  // seconds per swing if content gives none

// The player must see the hero and a boss fall, so these keep their colours and don't fade.
RigAnimationController::Life lifeOf(const BaseActor& actor) {
  using enum RigAnimationController::Life;
  return actor.IsDead() && !actor.data.IsPlayer && !actor.IsBoss() ? Corpse : Alive;
}

}  // namespace

void ActorController::Init(const Objects& objects) {
  objects_ = objects;
  rig_ = objects.BodyGO->get<RigAnimationController>();
}

void ActorController::Reset() {
  state_ = {};
  ResetAnimator();
  if (rig_) rig_->resetAppearance();
}

// --- animations ---

void ActorController::PlayAnimation(const ResAnimationConfig* config, float weight, float speed, float startTime) {
  if (!config || config->aniNodeName.empty()) return;
  state_.playing = config;
  state_.RealAnimationTimeScale = speed;
  if (!rig_) return;
  rig_->playAnimation(config->aniNodeName, startTime);
  rig_->setWeightByName(config->aniNodeName, weight);
  SetAnimationSpeed(*config, speed);
}

void ActorController::SetAnimationSpeed(const ResAnimationConfig& config, float speed) {
  const ResAnimationConfig* move = subject_.data.moveAniConfig;
  const bool isWalk = move && move->aniNodeName == config.aniNodeName;
  if (rig_) rig_->setSpeedByName(config.aniNodeName, isWalk ? speed * state_.RealMoveAniTimeScaleRatio : speed);
}

void ActorController::StopAnimation(const ResAnimationConfig* config) {
  if (config && rig_) rig_->StopAnimation(config->aniNodeName);
}

void ActorController::ResumeAnimation(const ResAnimationConfig* config) {
  if (config && rig_) rig_->ResumeAnimation(config->aniNodeName);
}

void ActorController::StopAnimations() { StopAnimation(state_.playing); }
void ActorController::ResumeAnimations() { ResumeAnimation(state_.playing); }

void ActorController::unfreezeAnimation(float actorSpeed) {
  if (!state_.playing || state_.RealAnimationTimeScale != 0) return;
  state_.RealAnimationTimeScale = state_.playing->animationTimeScale * actorSpeed;
  SetAnimationSpeed(*state_.playing, state_.RealAnimationTimeScale);
}

void ActorController::ResetAnimator() {
  if (rig_) rig_->resetAllAnim();
}

void ActorController::ChangeMoveAniTimesacaleRatio(float speedRatio) {
  state_.RealMoveAniTimeScaleRatio *= speedRatio;
  if (subject_.data.moveAniConfig) SetAnimationSpeed(*subject_.data.moveAniConfig, state_.RealAnimationTimeScale);
}

void ActorController::ResetMoveAniTimesacaleRatio() {
  state_.RealMoveAniTimeScaleRatio = 1;
  ChangeMoveAniTimesacaleRatio(1);
}

// --- appearance ---

void ActorController::ShowBody(bool isActive) {
  if (objects_.BodyGO) objects_.BodyGO->setActive(isActive);
}

void ActorController::ChangeColor(engine::Color color, float duration) {
  if (rig_) rig_->ChangeColor(color, duration);
}

void ActorController::SetArmatureColor(engine::Color color) {
  if (rig_) rig_->SetArmatureColor(color);
}

void ActorController::ReplaceSlotDisplayByName(std::string_view name) {
  if (rig_) rig_->replaceSlotDisplayByName(name);
}

void ActorController::PlayShake(float duration, float freq) {
  state_.shakeTime = duration;
  state_.shakeElapsed = 0;
  state_.shakeFreq = freq > 0 ? freq : defaultShakePeriod;
}

// --- transforms ---

void ActorController::lateUpdate() {
  faceCamera();
  shake();
  if (!rig_) return;
  rig_->setLife(lifeOf(subject_));
  if (!subject_.IsDead()) rig_->stepAside(elbowRoomFor(subject_, rig_->aside(), CameraManager::Instance().view()));
}

void ActorController::faceCamera() {
  const CameraManager& camera = CameraManager::Instance();
  subject_.EntityGO->transform.setEuler({0, camera.GetRotateYAngle(), 0});
  objects_.RendererGO->transform.setEuler({camera.GetRotateXAngle(), 0, 0});
}

// Runs on game time. The amplitude on screen doesn't depend on the actor's size, and Perlin noise keeps it smooth.
void ActorController::shake() {
  engine::Vec3 offset{0, 0, 0};
  if (state_.shakeTime > 0) {
    state_.shakeElapsed += Timer::Instance().DeltaTime();
    if (state_.shakeElapsed >= state_.shakeTime) {
      state_.shakeTime = 0;
      return;  // The last offset stays for this frame.
    }
    const float now = state_.shakeElapsed / state_.shakeFreq;
    const engine::Vec2 swing{glm::perlin(engine::Vec2(0.5f, now)), glm::perlin(engine::Vec2(now, 0.5f))};
    offset = engine::Vec3(swing * (shakeSize / 2), 0) / subject_.EntityGO->transform.scale;
  }
  objects_.RotateGO->transform.position = offset;
}

// The rig is flat. It is rotated to its facing, then tilted back, and then rotated by the camera's yaw.
engine::Vec3 ActorController::GetWorldPosByRigBoneName(std::string_view boneName) const {
  if (!rig_) return subject_.position();
  const CameraManager& camera = CameraManager::Instance();
  const engine::Vec3 offset = rig_->GetWorldPosByRigBoneName(
      boneName, {0, 0, 0}, subject_.facing.rotate().RenderAngle, camera.GetRotateXAngle(), subject_.data.SizeX());
  return subject_.position() + engine::rotateAboutUp(offset, camera.GetRotateYAngle());
}

}  // namespace game
