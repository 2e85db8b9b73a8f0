// The camera of the game: which environment's camera shows, how what the player sees lies in the world, and what
// quakes, shakes, zooms, close-up looks and his turns do to the picture. Belongs to the running game.
//
// Update() comes first in a frame of a fight, lateFrame() in every frame when all has moved. Aiming, movement and
// hit boxes read the camera's angles: these are good at any time and the same in every run. Quakes and rolls don't
// disturb them. While no virtual camera is bound, what would move it does nothing.
#pragma once

#include <map>
#include <optional>

#include "framework/current.h"
#include "framework/event_type.h"
#include "presentation/camera/camera_def.h"
#include "presentation/camera/camera_look.h"
#include "presentation/camera/camera_tweens.h"

namespace game {

class CameraManager : public Current<CameraManager> {
 public:
  explicit CameraManager(engine::Assets& assets);

  void Update();
  void lateFrame(engine::Vec2 screen);  // in pixels

  // What is drawn, with all that shakes it. view().toPixel() says where things in the world are on the screen.
  const engine::View& view() const { return view_; }

  // --- the cameras of the environments ---
  void SetDefaultCamera(const CameraDef& camera) { DefaultCamera_ = camera; }  // shows while there is no main one
  void SetMainCamera(const CameraDef& camera) { MainCamera_ = camera; }
  void UnregisterMainCamera() { MainCamera_.reset(); }
  // Moves the main camera from now on; none: it stands where its environment put it.
  void SetVirtualCamera(const std::optional<engine::VirtualCameraDef>& camera);
  // Where the middle of the picture may be, so that it shows a room and not what lies beyond its walls.
  void confineTo(const std::optional<engine::GroundArea>& area) {
    if (VirtualCamera_) VirtualCamera_->confines = area;
  }
  void SetVirtualCameraFollow(const engine::ObjectRef& target);  // the player
  void ClearCameraAnimation();

  // --- between the stick and the world ---
  // The stick's x is to the right and its z upwards on the screen.
  float GetRotateYAngle() const { return angles().y; }
  float GetRealRotateXAngle() const { return angles().x; }
  float GetRotateXAngle() const;                        // that of what faces the camera: it tilts a little less
  engine::Vec3 GetCurrentMainCameraRotateVec3() const;  // zero while only the default camera shows
  engine::Vec3 ResultProjectVec3(engine::Vec3 inputVec, bool useScreenY = false) const;
  engine::Vec3 InverseResultProjectVec3(engine::Vec3 resultVec) const;
  engine::Vec3 RotateXAxia(engine::Vec3 direct, float angle) const;  // tilts it back
  engine::Vec3 ForwardProjectVec3() const;                           // on the ground, of length 1
  engine::Vec3 RightProjectVec3() const;
  bool IsInForwardProjectVec3Right(engine::Vec3 inputVec) const;         // straight ahead is to the right
  engine::Vec3 GetXZPlatVectorSubXDirectNormal(engine::Vec3 pos) const;  // to the right or to the left, as it lies
  engine::Vec3 MainCameraNormalVec() const;                              // the way that it looks
  bool isCameraVisible(engine::Vec3 position) const;

  // --- effects; an id without a row is an error line ---
  void ScreenQuake(int id);
  void ScreenShake(int id);
  void ScreenZoom(int id, float time);  // seconds between its ways in and out
  const CameraZoom* GetCameraZoom(int id) const { return zooms_.find(id); }
  void ClearZoom();

  // Posts `lookCallback` when it has arrived. A second look takes over, also in the stage of the first.
  void CameraLook(int cameraLookID, const engine::ObjectRef& target, std::optional<EventType> lookCallback = {});
  void CameraLook(const CameraLookST& input, int id, bool ForceReplaceTarget);
  void SetNowLookStage(LookStage stage);
  void CameraLookChange(const engine::ObjectRef& target);
  void CameraLookExit() { SetNowLookStage(LookStage::Exit); }

  // The player looks to the right (1) or to the left (-1) from now on.
  void PlayerFaceChange(const engine::ObjectRef& player, int facing);

 private:
  engine::Vec3 angles() const;
  void start(const CameraQuake& quake);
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
  float startZoom_ = 0;  // where the virtual camera stood when it was bound
  float startRotationX_ = 0;

  engine::ObjectRef home_;    // what it follows when it looks at nothing else
  engine::ObjectRef player_;  // who turned last
  int playerface_ = 0;

  const CameraQuake* nowQuake_ = nullptr;
  double CurrentQuakeTime_ = 0;
  CameraShakeUpdateInput nowShake_;
  std::map<int, CameraZoomUpdateInput> zoomGroups_;
  CameraLookUpdateInput nowLook_;
  CameraOffsetUpdateInput nowOffsetUpdate_;
};

}  // namespace game
