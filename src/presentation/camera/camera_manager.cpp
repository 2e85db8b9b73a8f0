#include "presentation/camera/camera_manager.h"

#include "engine/core/log.h"
#include "engine/scene/object.h"
#include "framework/builtin_record.h"
#include "framework/event_system.h"
#include "framework/timer.h"

namespace game {

CameraManager::CameraManager(engine::Assets& assets)
    : quakes_(readCameraTable<CameraQuake>(assets, "震屏")),
      shakes_(readCameraTable<CameraShake>(assets, "摇晃")),
      zooms_(readCameraTable<CameraZoom>(assets, "镜头距离")),
      looks_(readCameraTable<game::CameraLook>(assets, "特写")),
      cameraOffset_(readBuiltin<CameraOffsetSO>(assets)) {}

// --- the cameras of the environments

void CameraManager::SetVirtualCamera(const std::optional<engine::VirtualCameraDef>& camera) {
  const engine::Vec3 angles = MainCamera_ ? MainCamera_->euler : engine::Vec3(0);
  VirtualCamera_.reset();
  home_ = {};
  if (!camera) return;
  VirtualCamera_.emplace(*camera, angles);
  startZoom_ = camera->distance;
  startRotationX_ = angles.x;
}

void CameraManager::SetVirtualCameraFollow(const engine::ObjectRef& target) {
  if (!VirtualCamera_) return;
  home_ = target;
  if (nowLook_.Over) VirtualCamera_->follow = target;
}

void CameraManager::ClearCameraAnimation() {
  nowShake_ = {};
  zoomGroups_.clear();
  nowLook_ = {};
  nowOffsetUpdate_ = {};
}

// --- every frame

void CameraManager::Update() {
  if (!VirtualCamera_) return;
  const float deltaTime = Timer::Instance().DeltaTime();
  engine::VirtualCamera& camera = *VirtualCamera_;
  camera.distance = startZoom_;
  camera.angles.x = startRotationX_;
  camera.offset = {0, 0};

  if (!nowShake_.Over) {
    nowShake_.Update(deltaTime);
    camera.roll = nowShake_.nowRoll();
  }
  for (auto& [group, zoom] : zoomGroups_) {
    if (zoom.Over) continue;
    zoom.Update(deltaTime);
    camera.distance += zoom.nowOffsetZoom();
  }
  if (!nowLook_.Over) updateLook(deltaTime);
  if (nowLook_.Over) {
    if (!nowOffsetUpdate_.Over) nowOffsetUpdate_.Update(deltaTime);
    camera.offset = nowOffsetUpdate_.now();
  }
}

void CameraManager::updateLook(float deltaTime) {
  engine::VirtualCamera& camera = *VirtualCamera_;
  camera.distance += nowLook_.nowOffsetZoom();
  camera.angles.x += nowLook_.nowOffsetRotation();
  const engine::ObjectRef followed = nowLook_.targetLook();
  nowLook_.Update(deltaTime, home_, camera);
  if (nowLook_.Over) slideToFacing(followed);
}

void CameraManager::lateFrame(engine::Vec2 screen) {
  const CameraDef none;
  const CameraDef& camera = MainCamera_ ? *MainCamera_ : DefaultCamera_ ? *DefaultCamera_ : none;
  view_.screen = screen;
  view_.setWidth(camera.fieldOfView);
  view_.nearest = camera.nearest;
  view_.farthest = camera.farthest;
  if (VirtualCamera_) return VirtualCamera_->update(Timer::Instance().frameTime(), view_);
  view_.position = camera.position;
  view_.rotation = engine::rotationFromEuler(camera.euler);
}

// --- effects

void CameraManager::ScreenQuake(int id) {
  const auto rows = quakes_.rowsOf(id);
  if (rows.empty()) engine::logError("没有这个ID: [{}] 的镜头Quake配置SO", id);
  for (const CameraQuake* quake : rows) ScreenQuake(*quake);
}

// Quakes are timed in real time, because the virtual camera keeps shaking while the game is paused.
void CameraManager::ScreenQuake(const CameraQuake& quake) {
  if (!VirtualCamera_) return;
  const double now = Timer::Instance().realElapsedTime();
  const bool takesOver =
      !nowQuake_ || nowQuake_->index < quake.index || now - CurrentQuakeTime_ >= nowQuake_->time;
  if (!takesOver && nowQuake_->id != quake.id) return;
  if (!takesOver) VirtualCamera_->stopShaking();
  nowQuake_ = &quake;
  CurrentQuakeTime_ = now;
  VirtualCamera_->shake({.noise = quake.noiseSO,
                         .decay = &quake.decayCurve,
                         .amplitude = quake.range,
                         .frequency = quake.frequency,
                         .time = quake.time});
}

void CameraManager::ScreenShake(int id) {
  const auto rows = shakes_.rowsOf(id);
  if (rows.empty()) engine::logError("没有这个ID: [{}] 的镜头Shake配置SO", id);
  for (const CameraShake* shake : rows) ScreenShake(*shake);
}

void CameraManager::ScreenShake(const CameraShake& shake) {
  if (VirtualCamera_) nowShake_.request(shake);
}

void CameraManager::ScreenZoom(int id, float time) {
  const auto rows = zooms_.rowsOf(id);
  if (rows.empty()) engine::logError("没有这个ID: [{}] 的镜头zoom配置SO", id);
  for (const CameraZoom* zoom : rows) ScreenZoom(*zoom, time);
}

void CameraManager::ScreenZoom(const CameraZoom& zoom, float time) {
  if (VirtualCamera_) zoomGroups_[zoom.group].request(zoom, time);
}

void CameraManager::OverZoom(int group) {
  if (const auto zoom = zoomGroups_.find(group); zoom != zoomGroups_.end()) zoom->second.leave();
}

void CameraManager::ClearZoom(int group) {
  if (const auto zoom = zoomGroups_.find(group); zoom != zoomGroups_.end()) zoom->second.Over = true;
}

void CameraManager::ClearZoom() {
  for (auto& [group, zoom] : zoomGroups_) zoom.Over = true;
}

void CameraManager::CameraLook(int cameraLookID, const engine::ObjectRef& target,
                               std::optional<EventType> lookCallback) {
  if (!target) return;
  engine::logWarning("特写目标{}", target->name());
  CameraLookST input{.targetLook = target};
  if (lookCallback) input.lookEvent = [type = *lookCallback] { EventSystem::Instance().PostEvent(type); };
  CameraLook(input, cameraLookID, true);
}

void CameraManager::CameraLook(const CameraLookST& input, int id, bool ForceReplaceTarget) {
  const game::CameraLook* data = looks_.find(id);
  if (!data || !VirtualCamera_ || (!nowLook_.Over && !ForceReplaceTarget)) return;
  nowLook_.start(input, *data, VirtualCamera_->followPoint);
}

void CameraManager::SetNowLookStage(LookStage stage) {
  if (!nowLook_.Over) nowLook_.setStage(stage);
}

void CameraManager::CameraLookChange(const engine::ObjectRef& target) {
  if (!nowLook_.Over) nowLook_.change(target);
}

void CameraManager::PlayerFaceChange(const engine::ObjectRef& player, int facing) {
  player_ = player;
  playerface_ = facing;
  slideToFacing(nowLook_.Over ? home_ : nowLook_.targetLook());
}

void CameraManager::slideToFacing(const engine::ObjectRef& followed) {
  if (!player_ || followed != player_) return;
  const CameraOffsetSO& to = cameraOffset_;
  CameraOffset({to.time, &to.deviationCurve, {playerface_ >= 1 ? to.XOffset : -to.XOffset, to.YOffset}});
}

void CameraManager::CameraOffset(const CameraOffsetUpdateST& input) {
  if (VirtualCamera_) nowOffsetUpdate_.start(input);
}

}  // namespace game
