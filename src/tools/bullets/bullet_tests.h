// Fires a prototype bullet at each click on the ground, always at the target, which the arrows move.
#pragma once

#include <span>
#include <string>

#include "tools/bullets/prototype_bullet.h"

namespace engine {
struct Operation;
}

namespace game {

class TestForBullet : public engine::Component {
 public:
  std::string bulletTemplate;  // in the bundle "tools"
  engine::ObjectRef BulletParent, BulletTarget;
  float MaxH = 2;
  game::ParabolicEmitType ParabolicEmitType = game::ParabolicEmitType::EmitByMovespeed;
  float MoveSpeed = 5, LifeTime = 2, InitPosY = 1;
  float MaxAngleVelocity = 90;
  bool IsTrace = false;
  engine::ObjectRef DebugRotateChildT;  // faces the target

  void EmiteBullet();

  void frame() override;
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 protected:
  explicit TestForBullet(float step) : step_(step) {}
  virtual PrototypeBullet& addTo(engine::Object& object) const = 0;

 private:
  float step_;  // the units that the target moves in a frame
};

template <class Bullet, int stepInTenths>
class TestForBulletOf final : public TestForBullet {
 public:
  TestForBulletOf() : TestForBullet(stepInTenths / 10.0f) {}

 private:
  PrototypeBullet& addTo(engine::Object& object) const override { return object.add<Bullet>(); }
};

using TestForTraceBullet = TestForBulletOf<TraceBullet, 5>;
using TestForParabolic = TestForBulletOf<ParabolicBullet, 2>;
using TestForArrowBullet = TestForBulletOf<ArrowBullet, 10>;

}  // namespace game
