#include "tools/bullets/bullet_tests.h"

#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "engine/engine.h"
#include "engine/scene/component_type.h"
#include "engine/scene/ref_field.h"
#include "engine/scene/template.h"
#include "tools/host/workshop.h"

namespace game {

void TestForBullet::frame() {
  const Workshop& workshop = Workshop::Instance();
  if (workshop.isWorldClicked() && workshop.groundUnderMouse()) EmiteBullet();
  if (!BulletTarget) return;
  const engine::Input& input = workshop.input();
  BulletTarget->transform.position += step_ * engine::Vec3(input.horizontal(), 0, input.vertical());
  if (DebugRotateChildT) DebugRotateChildT->transform.lookAt(BulletTarget->transform.worldPosition());
}

void TestForBullet::EmiteBullet() {
  const auto bullet = Workshop::Instance().findTemplate(bulletTemplate);
  if (!bullet) return engine::logError("There is no template {} in the bundle tools.", bulletTemplate);
  if (!BulletParent || !BulletTarget) return engine::logError("A bullet needs BulletParent and BulletTarget.");
  engine::Object& fired = bullet->copy(scene(), &object());
  const engine::Vec3 from = BulletParent->transform.worldPosition();
  fired.transform.setWorldPosition({from.x, InitPosY, from.z});
  addTo(fired).Init({.parent = BulletParent,
                     .target = BulletTarget,
                     .maxH = MaxH,
                     .parabolicEmitType = ParabolicEmitType,
                     .moveSpeed = MoveSpeed,
                     .lifeTime = LifeTime,
                     .maxAngleVelocity = MaxAngleVelocity,
                     .isTrace = IsTrace});
}

const engine::Fields& TestForBullet::fields() {
  using T = TestForBullet;
  static const engine::Fields list = engine::Fields::of<T>({
      {"bulletTemplate", &T::bulletTemplate, "what flies"},
      {"BulletParent", &T::BulletParent, "the launcher"},
      {"BulletTarget", &T::BulletTarget, "the target"},
      {"MaxH", &T::MaxH, "the height of the arc", {.min = 0}},
      {"ParabolicEmitType", &T::ParabolicEmitType, "whether MoveSpeed or LifeTime counts"},
      {"MoveSpeed", &T::MoveSpeed, "units per second", {.min = 0.1}},
      {"LifeTime", &T::LifeTime, "seconds of flight", {.min = 0.1}},
      {"InitPosY", &T::InitPosY, "the height of the launch"},
      {"MaxAngleVelocity", &T::MaxAngleVelocity, "of the homing bullet, in degrees per second", {.min = 0}},
      {"IsTrace", &T::IsTrace, "the arc follows the target"},
      {"DebugRotateChildT", &T::DebugRotateChildT, "an object that faces the target"},
  });
  return list;
}

std::span<const engine::Operation> TestForBullet::operations() {
  static constexpr engine::Operation list[] = {{"EmiteBullet", engine::call<&TestForBullet::EmiteBullet>}};
  return list;
}

}  // namespace game
