// An actor's facing. The stick, the target or the walking direction gives a direction. From it follow the body
// angle, which never shows the body straight from the front or back, and the attack angle. Owned by the actor.
//
// Stick space is the ground as seen on screen: x points right, z up. The camera's yaw converts it to world space.
// The body angle runs from +x through -z; the attack angle runs from +z to both sides.
#pragma once

#include "engine/core/math.h"

namespace game {

class BaseActor;

class ActorFacing {
 public:
  struct RotateStruct {
    engine::Vec3 StickInputVec{0, 0, 0};            // in stick space; zero keeps the current side
    engine::Vec3 RealProjectiveInputVec3{0, 0, 0};  // the same in world space
    float RenderAngle = 0;                          // body angle, 0 to 360; set by ActorRotator
    int HitAngle = 0;                               // attack angle; set by ActorRotator
    bool Enabled = true;                            // false while rotation is forbidden
    friend bool operator==(const RotateStruct&, const RotateStruct&) = default;
  };

  explicit ActorFacing(BaseActor& subject) : subject_(subject) {}

  // Both arguments describe the same direction. Ignored while the actor is parked.
  void SetRotateData(engine::Vec3 stick, engine::Vec3 inWorld);
  void turnTowards(engine::Vec3 inWorld);  // Does the same from a world direction alone.
  // Faces along the stick if the player holds it; else towards `target`, or the nearest opponent if that is null.
  void SetRotateStructDataByTargetActor(const BaseActor* target = nullptr);

  int GetActorFace() const;  // 1 for right, -1 for left
  engine::Vec3 GetActorFaceDirect() const { return state_.rotate.RealProjectiveInputVec3; }
  float GetActorHitAngle() const { return static_cast<float>(state_.rotate.HitAngle); }
  engine::Vec3 GetActorHitDirect() const;
  float GetActorRenderAngle() const { return state_.rotate.RenderAngle + 90; }
  engine::Vec3 GetActorRenderDirect() const;
  float GetEntityColliderRotateY() const;  // the colliders' yaw in world space

  void UpdateActorFace();  // Notifies the camera when the hero changes sides.

  struct State {
    RotateStruct rotate;
    int actorFace = -1;  // as of the last UpdateActorFace()
    friend bool operator==(const State&, const State&) = default;
  };
  const State& state() const { return state_; }
  void Reset() { state_ = {}; }
  RotateStruct& rotate() { return state_.rotate; }

 private:
  BaseActor& subject_;
  State state_;
};

}  // namespace game
