// The game's camera: it selects the environment's camera, converts between screen and world directions, and
// applies quakes, shakes, zooms, close-up looks and the offset towards the hero's facing. Owned by the running
// game.
//
// Update() runs first in a battle frame; lateFrame() runs in every frame, after everything has moved. Aiming,
// movement and hit boxes read the camera's angles, which are always valid, deterministic, and unaffected by quakes
// and roll. While no virtual camera is bound, calls that would move it do nothing.
#pragma once

#include <map>
#include <optional>

#include "engine/world/view.h"
#include "framework/current.h"
#include "framework/event_type.h"
#include "presentation/camera/camera_def.h"
#include "presentation/camera/camera_look.h"
#include "presentation/camera/camera_records.h"
#include "presentation/camera/camera_tweens.h"

namespace engine {
class Assets;
}

namespace game {

class CameraManager : public Current<CameraManager> {
 public:
  explicit CameraManager(engine::Assets& assets);

  void Update();
  void lateFrame(engine::Vec2 screen);  // in pixels

  // The view that is drawn, including all shakes. view().toPixel() converts world positions to screen pixels.
  const engine::View& view() const { return view_; }

  // --- the cameras of the environments ---
  // used while there is no main camera
  void SetDefaultCamera(const CameraDef& camera) { DefaultCamera_ = camera; }
  void SetMainCamera(const CameraDef& camera) { MainCamera_ = camera; }
  void UnregisterMainCamera() { MainCamera_.reset(); }
  bool hasMainCamera() const { return MainCamera_.has_value(); }
  // Binds the virtual camera that moves the main camera. With nullopt, the main camera stays at its defined pose.
  void SetVirtualCamera(const std::optional<engine::VirtualCameraDef>& camera);
  // Limits the view's centre to an area, so that the camera doesn't show what is beyond a room's walls.
  void confineTo(const std::optional<engine::GroundArea>& area) {
    if (VirtualCamera_) VirtualCamera_->confines = area;
  }
  void SetVirtualCameraFollow(const engine::ObjectRef& target);  // normally the hero
  const engine::Object* home() const { return home_.get(); }     // that target; null if there is none
  void ClearCameraAnimation();

  // --- converting between joystick and world directions ---
  // The joystick's x is right and its z is up on the screen.
  float GetRotateYAngle() const { return angles().y; }
  float GetRealRotateXAngle() const { return angles().x; }
  float GetRotateXAngle() const;                        // the pitch of billboards, a little less than the camera's
  engine::Vec3 GetCurrentMainCameraRotateVec3() const;  // zero while there is no main camera
  engine::Vec3 ResultProjectVec3(engine::Vec3 inputVec, bool useScreenY = false) const;
  engine::Vec3 InverseResultProjectVec3(engine::Vec3 resultVec) const;
  // rotates by -angle about the camera's right axis
  engine::Vec3 RotateXAxia(engine::Vec3 direct, float angle) const;
  engine::Vec3 ForwardProjectVec3() const;  // a unit vector on the ground
  engine::Vec3 RightProjectVec3() const;
  engine::Vec3 UpProjectVec3() const;                             // the camera's up vector, not projected
  bool IsInForwardProjectVec3Right(engine::Vec3 inputVec) const;  // straight ahead counts as right
  // the camera's right or left, whichever side `pos` is on
  engine::Vec3 GetXZPlatVectorSubXDirectNormal(engine::Vec3 pos) const;
  engine::Vec3 MainCameraNormalVec() const;  // the view direction
  bool isCameraVisible(engine::Vec3 position) const;

  // --- effects; an unknown id is logged as an error, and a record must outlive its effect ---
  void ScreenQuake(int id);
  void ScreenQuake(const CameraQuake& quake);
  void ScreenShake(int id);
  void ScreenShake(const CameraShake& shake);
  void ScreenZoom(int id, float time);  // `time` is the hold between zooming in and out, in seconds
  void ScreenZoom(const CameraZoom& zoom, float time);
  const CameraZoom* GetCameraZoom(int id) const { return zooms_.find(id); }
  void OverZoom(int group);   // zooms out again
  void ClearZoom(int group);  // ends the zoom immediately
  void ClearZoom();

  // Posts `lookCallback` on arrival. A second look replaces the first and keeps its stage.
  void CameraLook(int cameraLookID, const engine::ObjectRef& target, std::optional<EventType> lookCallback = {});
  void CameraLook(const CameraLookST& input, int id, bool ForceReplaceTarget);
  void SetNowLookStage(LookStage stage);
  void CameraLookChange(const engine::ObjectRef& target);
  bool isLooking() const { return !nowLook_.Over; }
  const game::CameraLook* GetLook(int id) const { return looks_.find(id); }
  void CameraLookExit() { SetNowLookStage(LookStage::Exit); }

  // Notifies the camera that the hero now faces right (1) or left (-1).
  void PlayerFaceChange(const engine::ObjectRef& player, int facing);
  void CameraOffset(const CameraOffsetUpdateST& input);  // slides to another offset

 private:
  engine::Vec3 angles() const;
  void updateLook(float deltaTime);
  void slideToFacing(const engine::ObjectRef& followed);

  CameraTable<CameraQuake> quakes_;
  CameraTable<CameraShake> shakes_;
  CameraTable<CameraZoom> zooms_;
  CameraTable<game::CameraLook> looks_;
  CameraOffsetSO cameraOffset_;

  std::optional<CameraDef> MainCamera_;
  std::optional<CameraDef> DefaultCamera_;
  std::optional<engine::VirtualCamera> VirtualCamera_;
  engine::View view_;
  float startZoom_ = 0;  // the virtual camera's distance when it was bound
  float startRotationX_ = 0;

  engine::ObjectRef home_;    // the object that is followed while no look runs
  engine::ObjectRef player_;  // the object that last changed its facing
  int playerface_ = 0;

  const CameraQuake* nowQuake_ = nullptr;
  double CurrentQuakeTime_ = 0;
  CameraShakeUpdateInput nowShake_;
  std::map<int, CameraZoomUpdateInput> zoomGroups_;
  CameraLookUpdateInput nowLook_;
  CameraOffsetUpdateInput nowOffsetUpdate_;
};

}  // namespace game
