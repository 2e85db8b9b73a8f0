// Three flight paths that can be tried without the game's flying objects: one that turns towards its target, one
// that flies an arc, and one that curves aside first. Each waits for Init(), flies in frame time, and ends on
// its aim.
#pragma once

#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/object.h"
#include "engine/scene/ref.h"

namespace engine {
class Transform;
}

namespace game {

enum class ParabolicEmitType { EmitByMovespeed = 0, EmitByLifetime = 1 };  // which of the two is given

struct BulletLaunch {
  engine::ObjectRef parent, target;  // the launcher and the target
  float maxH = 2;                    // the height of the arc
  ParabolicEmitType parabolicEmitType = ParabolicEmitType::EmitByMovespeed;
  float moveSpeed = 5, lifeTime = 2;
  float maxAngleVelocity = 0.5f;  // degrees per second, of the homing one
  bool isTrace = false;           // the arc follows its target
};

class PrototypeBullet : public engine::Component {
 public:
  static constexpr float minDistance = 0.5f;

  void Init(const BulletLaunch& launch);
  void frame() override;

  float hitAngle() const { return hitAngle_; }  // of the launch, in degrees
  float speed() const { return speed_; }
  float lifeTime() const { return launch_.lifeTime; }
  engine::Vec3 moveTargetPos() const { return aim_; }

 protected:
  virtual void start() = 0;               // sets the aim, and turns the bullet
  virtual void fly(float frameTime) = 0;  // one step
  void setAim(engine::Vec3 aim);          // computes the speed and the angle of the launch
  void advance(float distance);           // along its own forward axis
  float shareOfWay() const;               // of the way that is left, from 1 to 0
  engine::Vec3 targetPos() const;         // the last one, if the target is gone
  engine::Transform& place() const;
  void land() { isMoving_ = false; }

  BulletLaunch launch_;
  engine::Vec3 aim_{0, 0, 0}, initPos_{0, 0, 0};
  float xzMoveSpeed_ = 0, speed_ = 0, hitAngle_ = 45;

 private:
  mutable engine::Vec3 lastTargetPos_{0, 0, 0};
  float initDistanceToTarget_ = 0;
  bool isCanWork_ = false, isMoving_ = true;
};

class TraceBullet final : public PrototypeBullet {
  void start() override;
  void fly(float frameTime) override;
  float currentAngleVelocity_ = 0, refCurrentAngelVelocity_ = 0;
};

class ParabolicBullet final : public PrototypeBullet {
  void start() override;
  void fly(float frameTime) override;
  bool isFallDown_ = false;
};

class ArrowBullet final : public PrototypeBullet {
  void start() override;
  void fly(float frameTime) override;
  bool isMoveingState2_ = false;
};

// Moves `current` towards `target` like a critically damped spring, in about `smoothTime` seconds.
float smoothDamp(float current, float target, float& velocity, float smoothTime, float frameTime);

}  // namespace game

template <>
struct engine::EnumNames<game::ParabolicEmitType> {
  static constexpr std::string_view names[] = {"EmitByMovespeed", "EmitByLifetime"};
};
