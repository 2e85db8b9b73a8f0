// The camera leaves the player, moves to something, stays there, and comes back. There is one such look at a time;
// another one takes over from where the picture is. When it has arrived and its delay has passed, it says so once:
// a master waits for that before he wakes. Runs on game time.
#pragma once

#include <functional>

#include "presentation/camera/camera_records.h"

namespace game {

struct CameraLookST {
  engine::ObjectRef targetLook;
  float durationTime = -1;            // after it has arrived; -1: until somebody ends it
  std::function<void()> lookEvent{};  // may be empty
};

enum class LookStage { Frozen = -1, Enter = 0, Hold = 1, Exit = 2 };

class CameraLookUpdateInput {
 public:
  bool Over = true;

  // `from`: what the camera follows now. A look that takes the place of a running one goes on in its stage.
  void start(const CameraLookST& input, const CameraLook& data, engine::Vec3 from);
  void change(const engine::ObjectRef& target);  // moves there from where it is
  void setStage(LookStage stage);                // from its beginning

  // `home`: what the camera comes back to. Tells the camera what to follow.
  void Update(float deltaTime, const engine::ObjectRef& home, engine::VirtualCamera& camera);

  const engine::ObjectRef& targetLook() const { return targetLook_; }
  float nowOffsetZoom() const { return nowOffsetZoom_; }
  float nowOffsetRotation() const { return nowOffsetRotation_; }

 private:
  void updateStage(float deltaTime);
  void move(float deltaTime, engine::VirtualCamera& camera);
  void arrive();

  const CameraLook* data_ = nullptr;
  engine::ObjectRef targetLook_;
  std::function<void()> lookEvent_;
  LookStage stage_ = LookStage::Enter;
  float nowTime_ = 0;  // in this stage
  float durationTime_ = -1;
  float startOffsetZoom_ = 0, startOffsetRotation_ = 0;
  float nowOffsetZoom_ = 0, nowOffsetRotation_ = 0;

  engine::Vec3 from_{0, 0, 0};
  engine::Vec3 point_{0, 0, 0};  // what the camera follows on the way
  float moveTime_ = 0;
  float moveNowTime_ = 0;
  bool OverLook_ = false;  // it has arrived
};

}  // namespace game
