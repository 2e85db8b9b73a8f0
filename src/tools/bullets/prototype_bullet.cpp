#include "tools/bullets/prototype_bullet.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/object.h"
#include "engine/scene/scene.h"
#include "framework/util/vector_utils.h"

namespace game {
namespace {

using engine::Vec3;

void turn(engine::Transform& place, Vec3 degrees) {
  place.rotation = place.rotation * engine::rotationFromEuler(degrees);
}

}  // namespace

float smoothDamp(float current, float target, float& velocity, float smoothTime, float frameTime) {
  const float omega = 2 / std::max(smoothTime, 0.0001f), decay = std::exp(-omega * frameTime);
  const float change = current - target, pull = (velocity + omega * change) * frameTime;
  velocity = (velocity - omega * pull) * decay;
  return target + (change + pull) * decay;
}

// --- all three

void PrototypeBullet::Init(const BulletLaunch& launch) {
  launch_ = launch;
  initPos_ = place().position;
  lastTargetPos_ = initPos_;
  start();
  isCanWork_ = true;
}

// A target at no distance is reached at once.
void PrototypeBullet::setAim(Vec3 aim) {
  aim_ = aim;
  initDistanceToTarget_ = VectorUtils::GetXZPlatDistance(initPos_, aim);
  hitAngle_ = glm::degrees(std::atan2(launch_.maxH, initDistanceToTarget_ / 2));
  if (launch_.parabolicEmitType == ParabolicEmitType::EmitByLifetime)
    speed_ = initDistanceToTarget_ / std::max(launch_.lifeTime, 0.001f);
  else
    speed_ = launch_.moveSpeed;
  if (launch_.parabolicEmitType == ParabolicEmitType::EmitByMovespeed)
    launch_.lifeTime = initDistanceToTarget_ / std::max(launch_.moveSpeed, 0.001f);
  xzMoveSpeed_ = speed_;
}

void PrototypeBullet::frame() {
  if (!isCanWork_) return;
  if (isMoving_) return fly(scene().frameTime());
  place().position = aim_;
  object().destroy();
}

engine::Transform& PrototypeBullet::place() const { return object().transform; }
void PrototypeBullet::advance(float distance) { place().position += place().forward() * distance; }

float PrototypeBullet::shareOfWay() const {
  const float left = VectorUtils::GetXZPlatDistance(place().position, aim_);
  return left < initDistanceToTarget_ ? left / initDistanceToTarget_ : 1;
}

Vec3 PrototypeBullet::targetPos() const {
  if (launch_.target) lastTargetPos_ = launch_.target->transform.worldPosition();
  return lastTargetPos_;
}

// --- the homing one

void TraceBullet::start() {
  setAim(targetPos());
  place().lookAt(aim_);
  const Vec3 from = launch_.parent ? launch_.parent->transform.worldPosition() : initPos_;
  const bool isRightOfIt =
      engine::signedAngleAboutUp(VectorUtils::GetXZPlatVector(aim_ - from), engine::forward) > 0;
  if (!isRightOfIt) hitAngle_ = -90 - hitAngle_;
  turn(place(), {0, hitAngle_, 0});
}

void TraceBullet::fly(float frameTime) {
  const Vec3 way = VectorUtils::GetXZPlatVector(targetPos() - place().position);
  const float distance = glm::length(way);
  if (distance <= minDistance) return land();
  const float angle = engine::signedAngleAboutUp(way, VectorUtils::GetXZPlatVector(place().forward()));
  if (std::abs(angle) <= 1) {
    place().lookAt(targetPos());
  } else {
    constexpr float smoothTime = 1;
    currentAngleVelocity_ = smoothDamp(currentAngleVelocity_, launch_.maxAngleVelocity, refCurrentAngelVelocity_,
                                       smoothTime, frameTime);
    const float step = std::min(std::abs(angle), currentAngleVelocity_ * frameTime);
    turn(place(), {0, angle > 0 ? -step : step, 0});
  }
  place().position.y = 1;
  advance(std::min(speed_ * frameTime, distance));
}

// --- the arc

void ParabolicBullet::start() { setAim(targetPos()); }

void ParabolicBullet::fly(float frameTime) {
  constexpr float MaxHeightSlopeAngle = 90;
  if (launch_.isTrace) aim_ = targetPos();
  place().lookAt(aim_);
  const float climb = shareOfWay() * hitAngle_, pitch = place().euler().x;
  if (!isFallDown_ && std::abs(pitch - climb) <= 2) isFallDown_ = true;
  const float raised = isFallDown_ ? std::min(pitch, climb) : climb;
  turn(place(), {std::clamp(-raised, -MaxHeightSlopeAngle, 0.0f), 0, 0});

  const float distance = glm::distance(place().position, aim_);
  if (distance < minDistance) {
    land();
    place().position = aim_;
  }
  speed_ = xzMoveSpeed_;
  if (launch_.parabolicEmitType == ParabolicEmitType::EmitByLifetime) {
    // Keeps the speed over the ground.
    const float now = place().euler().x, tilt = now < 90 ? now : 90 - std::fmod(now, 90.0f);
    const float cosine = std::cos(glm::radians(tilt));
    if (cosine > 0) speed_ *= std::max(1 / cosine, 1.0f);
  }
  advance(std::min(speed_ * frameTime, glm::distance(place().position, aim_)));
}

// --- the arrow

// Its first aim is a third of the way to the side, at twice the height.
void ArrowBullet::start() {
  const Vec3 aside = engine::rotateAboutUp(VectorUtils::GetXZPlatVector(targetPos() - initPos_), 90) / 3.0f;
  setAim({initPos_.x + aside.x, 2 * initPos_.y, initPos_.z + aside.z});
}

void ArrowBullet::fly(float frameTime) {
  place().lookAt(aim_);
  if (!isMoveingState2_) turn(place(), {0, std::clamp(shareOfWay() * hitAngle_, -60.0f, 60.0f), 0});
  const float distance = glm::distance(place().position, aim_);
  const bool hasArrived = distance < minDistance;
  if (hasArrived && isMoveingState2_) land();
  if (hasArrived && !isMoveingState2_) {
    isMoveingState2_ = true;
    aim_ = targetPos();
  }
  advance(std::min(speed_ * frameTime, distance));
}

}  // namespace game
