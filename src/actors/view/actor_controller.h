// The body of an actor in the scene: it faces the camera, shakes, is tinted, and plays his animations by the rows
// that name them. Owned by the actor, who has built the objects (see base_actor.h). What the body does never
// changes the rules; only its bones say where his boxes are.
#pragma once

#include <string_view>

#include "engine/core/math.h"
#include "engine/scene/object.h"
#include "presentation/rigs/rig_animation_controller.h"

namespace game {

class BaseActor;
struct ResAnimationConfig;

class ActorController {
 public:
  explicit ActorController(BaseActor& subject) : subject_(subject) {}

  // The parts of the tree: the first tilts, the second turns and shakes, the third is seen.
  struct Objects {
    engine::ObjectRef RendererGO;
    engine::ObjectRef RotateGO;
    engine::ObjectRef BodyGO;
  };
  void Init(const Objects& objects);
  const Objects& objects() const { return objects_; }

  // --- animations; none does nothing. `startTime` in seconds ---
  void PlayAnimation(const ResAnimationConfig* config, float weight = 1, float speed = 1, float startTime = 0);
  void SetAnimationSpeed(const ResAnimationConfig& config, float speed);
  void StopAnimation(const ResAnimationConfig* config);
  void ResumeAnimation(const ResAnimationConfig* config);
  void StopAnimations();
  void ResumeAnimations();
  void ResetAnimator();
  void ChangeMoveAniTimesacaleRatio(float speedRatio);  // two add up until the reset
  void ResetMoveAniTimesacaleRatio();

  // --- looks ---
  void ShowBody(bool isActive);
  void ChangeColor(engine::Color color, float duration);
  void SetArmatureColor(engine::Color color);
  void ReplaceSlotDisplayByName(std::string_view name);
  void PlayShake(float duration, float freq);

  // Where a bone is in the world, as the body stands there and looks; no name is the root. Without a body, or such
  // a bone, it is where the actor stands.
  engine::Vec3 GetWorldPosByRigBoneName(std::string_view boneName) const;

  void lateUpdate();  // tilt and shake, in the pass of the movers

  struct State {
    const ResAnimationConfig* playing = nullptr;
    float RealAnimationTimeScale = 1;
    float RealMoveAniTimeScaleRatio = 1;
    float shakeTime = 0;  // seconds; 0: it doesn't shake
    float shakeElapsed = 0;
    float shakeFreq = 0;  // seconds of one swing
    friend bool operator==(const State&, const State&) = default;
  };
  const State& state() const { return state_; }
  void Reset();

 private:
  void faceCamera();
  void shake();

  BaseActor& subject_;
  Objects objects_;
  engine::Ref<RigAnimationController> rig_;  // none: he has no body
  State state_;
};

}  // namespace game
