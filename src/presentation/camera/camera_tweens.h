// The running state of a camera shake, a zoom and the facing offset, with the rules for which request replaces
// which. The objects are reused, so a fight allocates nothing. They run on game time. Their records are content
// and outlive them.
#pragma once

#include "engine/core/math.h"

namespace engine {
class Curve;
}

namespace game {

struct CameraShake;
struct CameraZoom;

// A request of equal or lower priority is ignored, unless it repeats the running shake.
class CameraShakeUpdateInput {
 public:
  bool Over = true;
  void request(const CameraShake& shake);
  void Update(float deltaTime);
  float nowRoll() const { return nowRoll_; }  // keeps its last value after the shake

 private:
  const CameraShake* data_ = nullptr;
  float nowTime_ = 0;
  float nowRoll_ = 0;
};

// There is one per group. A request of lower priority is ignored; repeating the running zoom prolongs it.
class CameraZoomUpdateInput {
 public:
  bool Over = true;
  void request(const CameraZoom& zoom, float durationTime);  // `durationTime` is the length of the hold
  void leave() { change(Stage::Exit); }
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

struct CameraOffsetUpdateST {
  float costTime = 0;
  const engine::Curve* XCurve = nullptr;
  engine::Vec2 end{0, 0};
};

class CameraOffsetUpdateInput {
 public:
  bool Over = true;
  void start(const CameraOffsetUpdateST& input);
  void Update(float deltaTime);
  engine::Vec2 now() const { return now_; }  // keeps its last value when the tween is over

 private:
  CameraOffsetUpdateST data_;
  float nowTime_ = 0;
  engine::Vec2 start_{0, 0}, now_{0, 0};
};

}  // namespace game
