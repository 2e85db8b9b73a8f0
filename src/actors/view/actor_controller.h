// Controls an actor's body in the scene: it faces the camera, shakes, is tinted, and plays the animations that
// ResAnimationConfig rows name. Owned by the actor, which creates the objects (see base_actor.h). The body affects
// gameplay only through its bones, which position the colliders.
#pragma once

#include <string_view>

#include "engine/core/math.h"
#include "engine/scene/ref.h"

namespace game {

class BaseActor;
class RigAnimationController;
struct ResAnimationConfig;

class ActorController {
 public:
  explicit ActorController(BaseActor& subject) : subject_(subject) {}

  // The objects of the hierarchy: RendererGO tilts, RotateGO turns and shakes, and BodyGO is drawn.
  struct Objects {
    engine::ObjectRef RendererGO;
    engine::ObjectRef RotateGO;
    engine::ObjectRef BodyGO;
  };
  void Init(const Objects& objects);
  const Objects& objects() const { return objects_; }

  // --- animations; a null config does nothing, and `startTime` is in seconds ---
  void PlayAnimation(const ResAnimationConfig* config, float weight = 1, float speed = 1, float startTime = 0);
  void SetAnimationSpeed(const ResAnimationConfig& config, float speed);
  void StopAnimation(const ResAnimationConfig* config);
  void ResumeAnimation(const ResAnimationConfig* config);
  void StopAnimations();
  void ResumeAnimations();
  void unfreezeAnimation(float actorSpeed);  // Affects only an animation that was started at speed 0.
  void ResetAnimator();
  void ChangeMoveAniTimesacaleRatio(float speedRatio);  // Ratios multiply until the reset.
  void ResetMoveAniTimesacaleRatio();

  // --- appearance ---
  void ShowBody(bool isActive);
  void ChangeColor(engine::Color color, float duration);
  void SetArmatureColor(engine::Color color);
  void ReplaceSlotDisplayByName(std::string_view name);
  void PlayShake(float duration, float freq);

  // Returns a bone's world position for the body's current position and facing. An empty name means the root bone.
  // Returns the actor's position if the rig or the bone is missing.
  engine::Vec3 GetWorldPosByRigBoneName(std::string_view boneName) const;

  void lateUpdate();  // Applies the tilt and the shake.

  struct State {
    const ResAnimationConfig* playing = nullptr;
    float RealAnimationTimeScale = 1;
    float RealMoveAniTimeScaleRatio = 1;
    float shakeTime = 0;  // in seconds; 0 while not shaking
    float shakeElapsed = 0;
    float shakeFreq = 0;  // seconds per swing
    friend bool operator==(const State&, const State&) = default;
  };
  const State& state() const { return state_; }
  void Reset();

 private:
  void faceCamera();
  void shake();

  BaseActor& subject_;
  Objects objects_;
  engine::Ref<RigAnimationController> rig_;  // null if the actor has no rig
  State state_;
};

}  // namespace game
