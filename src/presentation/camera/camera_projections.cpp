// CameraManager's conversions between screen directions and world directions.
#include "framework/game_config.h"
#include "framework/util/vector_utils.h"
#include "presentation/camera/camera_manager.h"

namespace game {

using engine::Vec3;

Vec3 CameraManager::angles() const {
  if (VirtualCamera_) return VirtualCamera_->angles;
  if (MainCamera_) return MainCamera_->euler;
  return DefaultCamera_ ? DefaultCamera_->euler : Vec3(0);
}

float CameraManager::GetRotateXAngle() const { return angles().x - GameConfig::CameraForLookDValue; }

Vec3 CameraManager::GetCurrentMainCameraRotateVec3() const { return MainCamera_ ? angles() : Vec3(0); }

Vec3 CameraManager::ResultProjectVec3(Vec3 inputVec, bool useScreenY) const {
  const Vec3 level = engine::rotateAboutUp(inputVec, angles().y);
  return useScreenY ? RotateXAxia(level, -angles().x) : level;
}

Vec3 CameraManager::InverseResultProjectVec3(Vec3 resultVec) const {
  return engine::rotateAboutUp(resultVec, -angles().y);
}

Vec3 CameraManager::RotateXAxia(Vec3 direct, float angle) const {
  return VectorUtils::RotateVector3(direct, -angle, RightProjectVec3());
}

// Gameplay ignores the camera's roll, so right is horizontal and forward on the ground depends only on the yaw.
Vec3 CameraManager::ForwardProjectVec3() const { return engine::rotateAboutUp(engine::forward, angles().y); }
Vec3 CameraManager::RightProjectVec3() const { return engine::rotateAboutUp(engine::right, angles().y); }

Vec3 CameraManager::UpProjectVec3() const { return engine::rotationFromEuler(angles()) * engine::up; }

bool CameraManager::IsInForwardProjectVec3Right(Vec3 inputVec) const {
  return engine::signedAngleAboutUp(ForwardProjectVec3(), inputVec) >= 0;
}

Vec3 CameraManager::GetXZPlatVectorSubXDirectNormal(Vec3 pos) const {
  return IsInForwardProjectVec3Right(pos) ? RightProjectVec3() : -RightProjectVec3();
}

Vec3 CameraManager::MainCameraNormalVec() const { return engine::rotationFromEuler(angles()) * engine::forward; }

bool CameraManager::isCameraVisible(Vec3 position) const {
  const Vec3 pixel = view_.toPixel(position);
  return pixel.x > 0 && pixel.x < view_.screen.x && pixel.y > 0 && pixel.y < view_.screen.y &&
         pixel.z >= view_.nearest && pixel.z <= view_.farthest;
}

}  // namespace game
