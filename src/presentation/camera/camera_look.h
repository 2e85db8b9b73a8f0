// A close-up ("look"): the camera leaves the hero, moves to a target, holds there and returns. Only one look runs
// at a time; a new one continues from the camera's current position. After the camera has arrived and the delay
// has passed, `lookEvent` is called once; a boss waits for that before it wakes. Runs on game time.
#pragma once

#include <functional>

#include "engine/core/math.h"
#include "engine/scene/ref.h"

namespace engine {
class VirtualCamera;
}

namespace game {

struct CameraLook;

struct CameraLookST {
  engine::ObjectRef targetLook;
  float durationTime = -1;            // the hold time after arriving; -1 holds until the look is ended
  std::function<void()> lookEvent{};  // may be empty
};

enum class LookStage { Frozen = -1, Enter = 0, Hold = 1, Exit = 2 };

class CameraLookUpdateInput {
 public:
  bool Over = true;

  // `from` is the point that the camera follows now. A look that replaces a running one keeps its stage.
  void start(const CameraLookST& input, const CameraLook& data, engine::Vec3 from);
  void change(const engine::ObjectRef& target) { targetLook_ = target; }  // the move and the hold go on
  void setStage(LookStage stage);                                         // starts the stage from its beginning

  // Sets what the camera follows. `home` is the object that it returns to.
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
  engine::Vec3 point_{0, 0, 0};  // the point that the camera follows while it moves
  float moveTime_ = 0;
  float moveNowTime_ = 0;
  bool OverLook_ = false;  // the camera has arrived
};

}  // namespace game
