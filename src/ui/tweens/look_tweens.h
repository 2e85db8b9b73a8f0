// How things look over time: their size, how clear they are, and how far a bar is filled.
#pragma once

#include "engine/canvas/image.h"
#include "ui/tweens/tween_list.h"

namespace game {

struct ScaleUpdateStruct {
  engine::ObjectRef targetObject{};
  engine::Vec3 startScale{1, 1, 1};
  engine::Vec3 targetScale{1, 1, 1};
  const engine::Curve* XCurve = nullptr;  // none: this side keeps the size that it started with
  const engine::Curve* YCurve = nullptr;
  const engine::Curve* ZCurve = nullptr;
  float CostTime = 0;
  OverEvent overEvent{};
  bool ignoreTimeScale = false;  // on frame time
};

// It never writes its end: its curves may lead back to the start.
class ScaleUpdateInput : public BaseUpdateInput {
 public:
  void start(const ScaleUpdateStruct& from);
  void Update(const FrameTimes& times);

 private:
  engine::ObjectRef g_;
  engine::Vec3 startScale_{1, 1, 1};
  engine::Vec3 endScale_{1, 1, 1};
  TweenCurve curves_[3];
  float nowTime_ = 0;
  float endTime_ = 0;
  OverEvent overEvent_;
  bool ignoreTimeScale_ = false;
};

// On game time; it never writes its end.
class AlphaUpdateInput : public BaseUpdateInput {
 public:
  void start(engine::Graphic& graphic, const engine::Curve& curve, float costTime);
  void Update(const FrameTimes& times);

 private:
  engine::Ref<engine::Graphic> g_;
  TweenCurve alphaCurve_;
  float nowTime_ = 0;
  float endTime_ = 0;
};

struct ImageFillUpdateStruct {
  engine::Ref<engine::Image> targetImage{};
  float startFill = 0;
  float targetFill = 1;
  float targetTime = 0;
  const engine::Curve* fillCurve = nullptr;
  bool useTimeScale = false;  // on game time
  OverEvent overEvent{};
};

class ImageFillUpdateInput : public BaseUpdateInput {
 public:
  void start(const ImageFillUpdateStruct& from);
  void Update(const FrameTimes& times);

 private:
  engine::Ref<engine::Image> targetImage_;
  float nowTime_ = 0;
  float targetTime_ = 0;
  float startFill_ = 0;
  float targetFill_ = 0;
  TweenCurve fillCurve_;
  bool useTimeScale_ = false;
  OverEvent overEvent_;
};

}  // namespace game
