#include "actors/movement/actor_facing.h"

#include "actors/base_actor.h"
#include "framework/input/input_manager.h"
#include "framework/util/math_utils.h"
#include "presentation/camera/camera_manager.h"

namespace game {

void ActorFacing::SetRotateData(engine::Vec3 stick, engine::Vec3 inWorld) {
  if (subject_.forcedMove.GetIsParking()) return;
  state_.rotate.StickInputVec = stick;
  state_.rotate.RealProjectiveInputVec3 = inWorld;
}

void ActorFacing::turnTowards(engine::Vec3 inWorld) {
  SetRotateData(CameraManager::Instance().InverseResultProjectVec3(inWorld), inWorld);
}

void ActorFacing::SetRotateStructDataByTargetActor(const BaseActor* target) {
  if (subject_.data.IsPlayer) {
    const engine::Vec2 stick = InputManager::Instance().GetAxes(InputID::MoveStick0);
    const engine::Vec3 held{stick.x, 0, stick.y};
    if (!JVMathUtils::IsApproximateEqual(held, engine::Vec3(0)))
      return SetRotateData(held, CameraManager::Instance().ResultProjectVec3(held));
  }
  if (!target) target = subject_.targeting.SearchRadarSensorsActor();
  turnTowards(target ? target->position() - subject_.position() : GetActorHitDirect());
}

int ActorFacing::GetActorFace() const { return FacingAngles::isToTheRight(state_.rotate.RenderAngle) ? 1 : -1; }

engine::Vec3 ActorFacing::GetActorHitDirect() const {
  return CameraManager::Instance().ResultProjectVec3(engine::rotateAboutUp(engine::forward, GetActorHitAngle()));
}

engine::Vec3 ActorFacing::GetActorRenderDirect() const {
  return CameraManager::Instance().ResultProjectVec3(
      engine::rotateAboutUp(engine::forward, GetActorRenderAngle()));
}

float ActorFacing::GetEntityColliderRotateY() const {
  return GetActorHitAngle() + CameraManager::Instance().GetCurrentMainCameraRotateVec3().y;
}

void ActorFacing::UpdateActorFace() {
  const int face = GetActorFace();
  if (face == state_.actorFace) return;
  state_.actorFace = face;
  if (subject_.data.IsPlayer) CameraManager::Instance().PlayerFaceChange(subject_.EntityGO, face);
}

}  // namespace game
