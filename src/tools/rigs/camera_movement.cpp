#include "tools/rigs/camera_movement.h"

#include <algorithm>

#include "engine/data/fields.h"
#include "engine/engine.h"
#include "engine/scene/ref_field.h"
#include "presentation/camera/camera_manager.h"
#include "tools/host/workshop.h"

namespace game {

void CameraMovement::created() {
  x = object().transform.euler().y;
  y = object().transform.euler().x;
  CameraManager::Instance().SetVirtualCamera(std::nullopt);
}

float CameraMovement::ClampAngle(float angle, float min, float max) {
  if (angle < -360) angle += 360;
  if (angle > 360) angle -= 360;
  return std::clamp(angle, min, max);
}

void CameraMovement::lateFrame() {
  if (!target) return;
  const engine::Input& input = Workshop::Instance().input();
  constexpr float step = 0.02f, notch = 0.1f;  // a wheel's notch is a tenth of its axis
  if (input.rightMouseHeld()) {
    x += input.mouseAxes().x * xSpeed * step;
    y = ClampAngle(y - input.mouseAxes().y * ySpeed * step, yMinLimit, yMaxLimit);
  }
  distance = std::clamp(distance - input.wheel().y * notch * mSpeed, minDistance, maxDistance);

  engine::Transform& camera = object().transform;
  const engine::Quat rotation = engine::rotationFromEuler({y, x, 0});
  const engine::Vec3 position = target->transform.worldPosition() + rotation * engine::Vec3(0, 0, -distance);
  const float share = needDamping ? std::clamp(scene().frameTime() * damping, 0.0f, 1.0f) : 1;
  camera.rotation = glm::slerp(camera.rotation, rotation, share);
  camera.position += (position - camera.position) * share;
  CameraManager::Instance().SetMainCamera({.position = camera.position,
                                           .euler = camera.euler(),
                                           .fieldOfView = 40,
                                           .nearest = 0.1f,
                                           .farthest = 1000});
}

const engine::Fields& CameraMovement::fields() {
  using T = CameraMovement;
  static const engine::Fields list = engine::Fields::of<T>({
      {"target", &T::target, "what the camera circles"},
      {"xSpeed", &T::xSpeed, "how fast it turns sideways"},
      {"ySpeed", &T::ySpeed, "how fast it turns up and down"},
      {"mSpeed", &T::mSpeed, "how fast the wheel changes the distance"},
      {"yMinLimit", &T::yMinLimit, "the lowest pitch, in degrees"},
      {"yMaxLimit", &T::yMaxLimit, "the highest"},
      {"distance", &T::distance, "from the target, at first"},
      {"minDistance", &T::minDistance, "the smallest distance"},
      {"maxDistance", &T::maxDistance, "the largest"},
      {"needDamping", &T::needDamping, "it glides to its place"},
      {"damping", &T::damping, "how fast it glides"},
  });
  return list;
}

}  // namespace game
