#include "presentation/environment/environment_manager.h"

#include "engine/assets/assets.h"
#include "engine/core/log.h"
#include "engine/draw/bitmap.h"
#include "presentation/camera/camera_manager.h"
#include "presentation/environment/light_manager.h"

namespace game {

void EnvironmentManager::Init() {
  default_ = EnvironmentDef::load(assets_, "Default/DefaultEnvironment");
  CameraManager::Instance().SetMainCamera(default_.camera);
  CameraManager::Instance().SetDefaultCamera(default_.camera);
}

void EnvironmentManager::LoadEnvironment(const EnvironmentStyle& styleSO) {
  env_ = EnvironmentDef::load(assets_, styleSO.environmentTemplate);
  CameraManager& camera = CameraManager::Instance();
  camera.SetMainCamera(env_->camera);
  camera.SetVirtualCamera(env_->virtualCamera);
  LightManager::Instance().RegisterLights(env_->lights);

  const std::string sky = engine::spritePath(styleSO.skyBoxMat);
  sky_ = assets_.load<engine::Bitmap>(engine::spriteBundle, sky);
  if (!sky_ && !styleSO.skyBoxMat.empty()) engine::logWarning("there is no sky {}", sky);
}

void EnvironmentManager::ResetEnvironment() {
  if (!env_) return;
  sky_.reset();
  LightManager::Instance().UnregisterLights(env_->lights);
  CameraManager& camera = CameraManager::Instance();
  camera.ClearCameraAnimation();
  camera.SetVirtualCamera({});
  camera.UnregisterMainCamera();
  env_.reset();
}

}  // namespace game
