// What a shake, a zoom and a turn of the player do to the picture over time, and which request gives way to which.
// Each exists once and is started again and again, so that a fight allocates nothing. They run on game time. Their
// records are content and outlive them.
#pragma once

#include "presentation/camera/camera_records.h"

namespace game {

// An equal or lower request is not heard, except the same one again.
class CameraShakeUpdateInput {
 public:
  bool Over = true;
  void request(const CameraShake& shake);
  void Update(float deltaTime);
  float nowRoll() const { return nowRoll_; }  // the last one stays

 private:
  const CameraShake* data_ = nullptr;
  float nowTime_ = 0;
  float nowRoll_ = 0;
};

// One for each group. Only a lower request is not heard; the same one again prolongs what runs.
class CameraZoomUpdateInput {
 public:
  bool Over = true;
  void request(const CameraZoom& zoom, float durationTime);  // stays so long between its ways in and out
  void Update(float deltaTime);
  float nowOffsetZoom() const { return nowOffsetZoom_; }

 private:
  enum class Stage { Enter, Hold, Exit };
  void enter(float durationTime);
  void prolong(float durationTime);
  void change(Stage stage);

  const CameraZoom* data_ = nullptr;
  Stage stage_ = Stage::Enter;
  float nowTime_ = 0;  // in this stage
  float durationTime_ = 0;
  float startOffsetZoom_ = 0;
  float nowOffsetZoom_ = 0;
};

class CameraOffsetUpdateInput {
 public:
  bool Over = true;
  void start(const CameraOffsetSO& data, int facing);  // 1 is to the right
  void Update(float deltaTime);
  engine::Vec2 now() const { return now_; }  // stays when it is over

 private:
  const CameraOffsetSO* data_ = nullptr;
  float nowTime_ = 0;
  engine::Vec2 start_{0, 0}, end_{0, 0}, now_{0, 0};
};

}  // namespace game
