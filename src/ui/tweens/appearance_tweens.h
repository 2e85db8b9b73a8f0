// Tweens of appearance: scale, alpha and the fill of a bar.
#pragma once

#include "engine/core/math.h"
#include "ui/tweens/tween_list.h"

namespace engine {
class Graphic;
class Image;
}  // namespace engine

namespace game {

struct ScaleUpdateStruct {
  engine::ObjectRef targetObject{};
  engine::Vec3 startScale{1, 1, 1};
  engine::Vec3 targetScale{1, 1, 1};
  const engine::Curve* XCurve = nullptr;  // null keeps the start scale on this axis
  const engine::Curve* YCurve = nullptr;
  const engine::Curve* ZCurve = nullptr;
  float CostTime = 0;
  OverEvent overEvent{};
  bool ignoreTimeScale = false;  // runs on frame time
};

// It never writes the target scale at the end, because its curves may lead back to the start.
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

// It runs on game time and never writes the curve's final value.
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
  bool useTimeScale = false;  // runs on game time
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
