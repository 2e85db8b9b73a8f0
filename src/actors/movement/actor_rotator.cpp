#include "actors/movement/actor_rotator.h"

#include "actors/base_actor.h"

namespace game {

ActorRotator::ActorRotator(BaseActor& subject) : subject_(subject) { RecoverHitOffsetAngel(); }

void ActorRotator::SetRotation() {
  ActorFacing::RotateStruct& rotate = subject_.facing.rotate();
  if (subject_.data.ActorTimeScale == 0 || !rotate.Enabled || !subject_.data.IsRotateable) return;
  const ResActor& res = subject_.data.res;
  const int angle = FacingAngles::ofBody(rotate.StickInputVec, static_cast<int>(rotate.RenderAngle),
                                         {res.forwardRotationLimit, res.backwardRotationLimit});
  rotate.RenderAngle = static_cast<float>(angle);
  turnBody(angle);
  UpdateHitDirectAngle();
}

void ActorRotator::turnBody(int angle) {
  subject_.ActorController.objects().RotateGO->transform.setEuler({0, static_cast<float>(angle), 0});
}

void ActorRotator::UpdateHitDirectAngle() {
  ActorFacing::RotateStruct& rotate = subject_.facing.rotate();
  rotate.HitAngle = FacingAngles::ofAttacks(rotate.StickInputVec, rotate.RenderAngle, state_.hitLimits);
}

void ActorRotator::RecoverHitOffsetAngel() {
  const ResActor& res = subject_.data.res;
  state_.hitLimits = {res.hitForwardRotationLimit, res.hitBackwardRotationLimit};
}

void ActorRotator::Reset() {
  RecoverHitOffsetAngel();
  turnBody(0);
}

}  // namespace game
