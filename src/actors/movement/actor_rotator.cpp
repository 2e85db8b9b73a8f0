#include "actors/movement/actor_rotator.h"

#include "actors/base_actor.h"

namespace game {

ActorRotator::ActorRotator(BaseActor& subject) : subject_(subject) { RecoverHitOffsetAngel(); }

void ActorRotator::SetRotation() {
  ActorFacing::RotateStruct& rotate = subject_.facing.rotate();
  if (!rotate.Enabled || !subject_.data.IsRotateable) return;
  const ResActor& res = subject_.data.res;
  state_.targetAngle = FacingAngles::ofBody(rotate.StickInputVec, state_.targetAngle,
                                            {res.forwardRotationLimit, res.backwardRotationLimit});
  rotate.RenderAngle = FacingAngles::turned(rotate.RenderAngle, state_.targetAngle, state_.PerRotateAngle);
  turnBody(rotate.RenderAngle);
  UpdateHitDirectAngle();
}

void ActorRotator::turnBody(float angle) {
  subject_.ActorController.objects().RotateGO->transform.setEuler({0, angle, 0});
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
  state_ = {};
  RecoverHitOffsetAngel();
  turnBody(0);
}

}  // namespace game
