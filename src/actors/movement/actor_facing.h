// Where an actor looks. The stick, the target or the way that he walks give a direction; from it follow the angle
// of the body, which never shows its front or back quite, and the angle of blows. Owned by the actor.
//
// Stick space is the ground as the screen shows it: x to the right, z upwards. The camera's yaw leads from there
// to the world. The body's angle counts from +x over -z, that of blows from +z to both sides.
#pragma once

#include "engine/core/math.h"

namespace game {

class BaseActor;

class ActorFacing {
 public:
  struct RotateStruct {
    engine::Vec3 StickInputVec{0, 0, 0};            // none: he keeps his side
    engine::Vec3 RealProjectiveInputVec3{0, 0, 0};  // the same in the world
    float RenderAngle = 0;                          // of the body, from 0 to 360; written by the rotator
    int HitAngle = 0;                               // of blows; the same
    bool Enabled = true;                            // nothing forbids him to turn
    friend bool operator==(const RotateStruct&, const RotateStruct&) = default;
  };

  explicit ActorFacing(BaseActor& subject) : subject_(subject) {}

  // Both describe one direction. Whoever is parked keeps his.
  void SetRotateData(engine::Vec3 stick, engine::Vec3 inWorld);
  void rotationTowards(engine::Vec3 inWorld);  // the same from one of them
  // Along the stick when the player holds it; else towards the target, or the nearest opponent when it is none.
  void SetRotateStructDataByTargetActor(const BaseActor* target = nullptr);

  int GetActorFace() const;  // 1: to the right, -1: to the left
  engine::Vec3 GetActorFaceDirect() const { return state_.rotate.RealProjectiveInputVec3; }
  float GetActorHitAngle() const { return static_cast<float>(state_.rotate.HitAngle); }
  engine::Vec3 GetActorHitDirect() const;
  float GetActorRenderAngle() const { return state_.rotate.RenderAngle + 90; }
  engine::Vec3 GetActorRenderDirect() const;
  float GetEntityColliderRotateY() const;  // of his boxes, in the world

  void UpdateActorFace();  // tells the camera when the player has turned round

  struct State {
    RotateStruct rotate;
    int actorFace = -1;  // as it was told last
    friend bool operator==(const State&, const State&) = default;
  };
  const State& state() const { return state_; }
  void Reset() { state_ = {}; }
  RotateStruct& rotate() { return state_.rotate; }
  const RotateStruct& rotate() const { return state_.rotate; }

 private:
  BaseActor& subject_;
  State state_;
};

}  // namespace game
