/*
 * Advances the tweens for scale, alpha and fill. Each start() copies its settings and resets the
 * clock, so one object can be used again for another run. Each Update() adds the time of the
 * frame, samples the curves and writes the result, until the clock reaches the end and Over is
 * set.
 */
#include "ui/tweens/appearance_tweens.h"

#include "engine/canvas/element.h"
#include "engine/canvas/graphic.h"
#include "engine/canvas/image.h"
#include "engine/scene/object.h"

namespace game {

// --- scale

void ScaleUpdateInput::start(const ScaleUpdateStruct& from) {
  Over = false;
  g_ = from.targetObject;
  startScale_ = from.startScale;
  endScale_ = from.targetScale;
  curves_[0].copy(from.XCurve);
  curves_[1].copy(from.YCurve);
  curves_[2].copy(from.ZCurve);
  nowTime_ = 0;
  endTime_ = from.CostTime;
  overEvent_ = from.overEvent;
  ignoreTimeScale_ = from.ignoreTimeScale;
}

void ScaleUpdateInput::Update(const FrameTimes& times) {
  nowTime_ += ignoreTimeScale_ ? times.frame : times.game;
  if (nowTime_ >= endTime_) {
    // Over is set before the event runs, so if the event leads to start() on this object, the
    // false written there stays in force.
    Over = true;
    return overEvent_();
  }
  // Each update begins again from the start scale, so nothing accumulates. From 1 to 3, a curve
  // value of 0.5 gives 1 + 2 * 0.5 = 2; values are not clamped here, so 1.5 gives 4.
  engine::Vec3 scale = startScale_;
  for (int axis = 0; axis < 3; ++axis)
    if (curves_[axis].keys() > 0)
      scale[axis] += (endScale_[axis] - startScale_[axis]) * curves_[axis].at(nowTime_, endTime_);
  // An element on the canvas is scaled in two dimensions, so z is dropped.
  if (auto* element = g_->get<engine::Element>())
    element->setScale({scale.x, scale.y});
  else
    g_->transform.scale = scale;
}

// --- alpha

void AlphaUpdateInput::start(engine::Graphic& graphic, const engine::Curve& curve, float costTime) {
  Over = false;
  g_ = &graphic;
  alphaCurve_.copy(&curve);
  nowTime_ = 0;
  endTime_ = costTime;
}

void AlphaUpdateInput::Update(const FrameTimes& times) {
  nowTime_ += times.game;
  Over = nowTime_ >= endTime_;
  if (Over) return;
  // The colour is read again on each update and only its alpha replaced, so a change of tint
  // during the fade survives. The curve gives the alpha itself, not a blend between two values.
  engine::Color color = g_->color();
  color.a = alphaCurve_.at(nowTime_, endTime_);
  g_->setColor(color);
}

// --- fill

void ImageFillUpdateInput::start(const ImageFillUpdateStruct& from) {
  Over = false;
  targetImage_ = from.targetImage;
  nowTime_ = 0;
  targetTime_ = from.targetTime;
  startFill_ = from.startFill;
  targetFill_ = from.targetFill;
  fillCurve_.copy(from.fillCurve);
  useTimeScale_ = from.useTimeScale;
  overEvent_ = from.overEvent;
}

// The bar reaches its target in one update and the event fires in the next, so listeners see the final fill.
void ImageFillUpdateInput::Update(const FrameTimes& times) {
  // The clock is tested before it advances. With a target time of 1 and frames of 0.6, it reads
  // 0.6 and then 1.2, both updates write the fill, and the third ends the tween.
  if (nowTime_ >= targetTime_) {
    Over = true;
    return overEvent_();
  }
  nowTime_ += useTimeScale_ ? times.game : times.frame;
  const float fraction = fillCurve_.at(nowTime_, targetTime_);
  // This also works for a bar that drains: from 0.8 to 0.2, a fraction of 0.5 gives 0.5.
  targetImage_->setFill(startFill_ + fraction * (targetFill_ - startFill_));
}

}  // namespace game
