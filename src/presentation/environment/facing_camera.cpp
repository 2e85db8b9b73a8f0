#include "presentation/environment/facing_camera.h"

#include "engine/scene/object.h"
#include "presentation/camera/camera_manager.h"

namespace game {

void FacingCamera::FaceCamera() {
  const CameraManager& camera = CameraManager::Instance();
  if (isFaced_ || !camera.hasMainCamera()) return;
  isFaced_ = true;
  const engine::Quat rotation = engine::rotationFromEuler(camera.GetCurrentMainCameraRotateVec3());
  for (engine::Object* child : object().children()) child->transform.setWorldRotation(rotation);
}

}  // namespace game
