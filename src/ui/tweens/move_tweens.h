// Tweens of position: across the canvas, or between two world positions along a path in screen space.
#pragma once

#include <functional>

#include "engine/core/math.h"
#include "ui/tweens/tween_list.h"

namespace engine {
class Element;
}

namespace game {

// It runs on frame time. Restarting a running tween continues from the current position, and an element keeps the
// curves of its first tween.
struct MovingVec2Struct {
  engine::Ref<engine::Element> g{};  // activated when the tween starts
  const engine::Curve* XCurve = nullptr;
  const engine::Curve* YCurve = nullptr;
  engine::Vec2 startVec{0, 0};
  engine::Vec2 targetVec{0, 0};
  float costTime = 0;
  float waitTime = 0;  // game time to wait at the end before hiding it; 0 leaves it visible
};

class MovingVec2Input : public BaseUpdateInput {
 public:
  void start(const MovingVec2Struct& from);
  void Update(const FrameTimes& times);

 private:
  engine::Ref<engine::Element> g_;
  engine::Vec2 moveNowVec2_{0, 0};
  engine::Vec2 moveStartVec2_{0, 0};
  engine::Vec2 moveTargetVec2_{0, 0};
  TweenCurve XCurve_;
  TweenCurve YCurve_;
  float nowTime_ = 0;
  float endTime_ = 0;
  float waitTime_ = 0;
};

// Converts between world and screen space, where z is the depth. If unset, the path is interpolated in world
// space.
struct ScreenProjection {
  std::function<engine::Vec3(engine::Vec3)> toScreen{};
  std::function<engine::Vec3(engine::Vec3)> toWorld{};
};

// It runs on game time and never writes the target position; the listener of `overEvent` knows it.
struct MovingVec3Struct {
  engine::ObjectRef g{};
  engine::Vec3 startVec3{0, 0, 0};
  engine::Vec3 targetVec3{0, 0, 0};
  float costTime = 0;
  const engine::Curve* XCurve = nullptr;  // null keeps the start position on this screen axis
  const engine::Curve* YCurve = nullptr;
  OverEvent overEvent{};
  // The path moves along with this object. If it is on the canvas, its place there replaces `startVec3` instead.
  engine::ObjectRef master{};
};

class MovingVec3Input : public BaseUpdateInput {
 public:
  void start(const MovingVec3Struct& from, const ScreenProjection& projection);  // which must outlive the tween
  void Update(const FrameTimes& times);

 private:
  const ScreenProjection* projection_ = nullptr;
  engine::ObjectRef g_;
  engine::Vec3 moveStartVec3_{0, 0, 0};
  engine::Vec3 moveTargetVec3_{0, 0, 0};
  TweenCurve axisXMoveCurve_;
  TweenCurve axisYMoveCurve_;
  float nowTime_ = 0;
  float endTime_ = 0;
  OverEvent overEvent_;
  engine::ObjectRef master_;
  engine::Vec3 masterStartPos_{0, 0, 0};
  engine::Vec3 offsetPos_{0, 0, 0};  // how far the master has moved
};

}  // namespace game
