// Things that travel: over the canvas, or between two places in the room by a path that is planned on the screen.
#pragma once

#include <functional>

#include "engine/canvas/element.h"
#include "ui/tweens/tween_list.h"

namespace game {

// On frame time. A thing that is under way goes on from where it is, and each keeps the curves of its first start.
struct MovingVec2Struct {
  engine::Ref<engine::Element> g{};  // shown when it starts
  const engine::Curve* XCurve = nullptr;
  const engine::Curve* YCurve = nullptr;
  engine::Vec2 startVec{0, 0};
  engine::Vec2 targetVec{0, 0};
  float costTime = 0;
  float waitTime = 0;  // game time at the end before it is hidden; 0: it stays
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

// Between the room and the screen, where z is the depth. Without them the path is planned in the room itself.
struct ScreenPlaces {
  std::function<engine::Vec3(engine::Vec3)> toScreen{};
  std::function<engine::Vec3(engine::Vec3)> toWorld{};
};

// On game time. It never writes its end: whoever hears of it knows the place.
struct MovingVec3Struct {
  engine::ObjectRef g{};
  engine::Vec3 startVec3{0, 0, 0};
  engine::Vec3 targetVec3{0, 0, 0};
  float costTime = 0;
  const engine::Curve* XCurve = nullptr;  // none: it stays on this side of the screen where it started
  const engine::Curve* YCurve = nullptr;
  OverEvent overEvent{};
  engine::ObjectRef master{};  // carries it along
};

class MovingVec3Input : public BaseUpdateInput {
 public:
  void start(const MovingVec3Struct& from, const ScreenPlaces& places);  // which stay where they are
  void Update(const FrameTimes& times);

 private:
  const ScreenPlaces* places_ = nullptr;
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
  engine::Vec3 offsetPos_{0, 0, 0};  // how far that went
};

}  // namespace game
