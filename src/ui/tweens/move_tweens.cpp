/*
 * Moves an element across the canvas, or an object between two world positions. The first tween
 * writes a canvas position on each update and can wait at the target before it hides the element.
 * The second projects both ends to the screen, interpolates x and y there with separate curves and
 * converts the point back to world space. Both report their end through Over, and the second also
 * fires an event.
 */
#include "ui/tweens/move_tweens.h"

#include <optional>

#include "engine/canvas/canvas_layer.h"
#include "engine/canvas/element.h"
#include "engine/scene/object.h"

namespace game {

// --- across the canvas

void MovingVec2Input::start(const MovingVec2Struct& from) {
  // Over still describes the previous run here, so it must be read before it is reset below: a
  // finished tween takes the new start position, a running one keeps its own.
  if (Over) moveNowVec2_ = from.startVec;
  moveStartVec2_ = moveNowVec2_;
  moveTargetVec2_ = from.targetVec;
  Over = false;
  g_ = from.g;
  if (XCurve_.keys() == 0) XCurve_.copy(from.XCurve);
  if (YCurve_.keys() == 0) YCurve_.copy(from.YCurve);
  nowTime_ = 0;
  endTime_ = from.costTime;
  waitTime_ = from.waitTime;
}

void MovingVec2Input::Update(const FrameTimes& times) {
  // An element that is not shown skips the movement and the wait, but ends as after a full run: at
  // the target, and inactive if a wait was set.
  if (!g_->isShown()) {
    g_->setPosition(moveTargetVec2_);
    if (waitTime_ > 0) g_->object().setActive(false);
    Over = true;
    return;
  }
  nowTime_ += times.frame;
  const engine::Vec2 way{XCurve_.at(nowTime_, endTime_), YCurve_.at(nowTime_, endTime_)};
  // The clamp keeps each axis between start and target, so a curve value of 1.2 counts as 1.
  moveNowVec2_ = moveStartVec2_ + (moveTargetVec2_ - moveStartVec2_) * glm::clamp(way, 0.0f, 1.0f);
  g_->setPosition(moveNowVec2_);
  if (nowTime_ < endTime_) return;

  // This is read before the subtraction, which takes the wait to 0 or below on the last update. A
  // wait of 0.5 with steps of 0.2 goes to 0.3, 0.1 and -0.1, and the third update hides the
  // element.
  const bool hides = waitTime_ > 0;
  waitTime_ -= times.game;
  if (hides && waitTime_ > 0) return;
  Over = true;
  if (hides) g_->object().setActive(false);
}

// --- between two world positions

static std::optional<engine::Vec2> pixelOnCanvas(const engine::ObjectRef& object) {
  const auto* element = object ? object->get<engine::Element>() : nullptr;
  const auto* layer = element ? object->getInParents<engine::CanvasLayer>() : nullptr;
  // If any link is absent (the object, its element or the layer), the caller keeps the projected
  // start position.
  if (!layer) return std::nullopt;
  return layer->toPixel(element->toCanvas().origin);
}

void MovingVec3Input::start(const MovingVec3Struct& from, const ScreenProjection& projection) {
  projection_ = &projection;
  Over = false;
  g_ = from.g;
  moveStartVec3_ = from.startVec3;
  moveTargetVec3_ = from.targetVec3;
  axisXMoveCurve_.copy(from.XCurve);
  axisYMoveCurve_.copy(from.YCurve);
  nowTime_ = 0;
  endTime_ = from.costTime;
  overEvent_ = from.overEvent;
  master_ = from.master;
  // Without a master, Update() never writes offsetPos_, so it must be cleared here or the offset
  // of an earlier run would shift this path.
  if (master_)
    masterStartPos_ = master_->transform.worldPosition();
  else
    offsetPos_ = {0, 0, 0};
}

void MovingVec3Input::Update(const FrameTimes& times) {
  nowTime_ += times.game;
  if (nowTime_ >= endTime_) {
    Over = true;
    return overEvent_();
  }
  // The object then stays where it is, but the clock keeps running and the event still fires at
  // the end.
  if (axisXMoveCurve_.keys() == 1 || axisYMoveCurve_.keys() == 1) return;  // a curve with one key is invalid

  const auto toScreen = [this](engine::Vec3 position) {
    return projection_->toScreen ? projection_->toScreen(position) : position;
  };
  // Both ends are projected again on each update, so the path stays right if the projection
  // changes during the tween.
  const engine::Vec3 target = toScreen(moveTargetVec3_);
  engine::Vec3 now = toScreen(moveStartVec3_);
  if (const auto pixel = pixelOnCanvas(master_)) now = {*pixel, target.z};
  // From 100 to 300, a curve value of 0.25 gives x = 150. Different curves for x and y bend the
  // path; the depth is not interpolated.
  if (axisXMoveCurve_.keys() > 0) now.x += (target.x - now.x) * axisXMoveCurve_.at(nowTime_, endTime_);
  if (axisYMoveCurve_.keys() > 0) now.y += (target.y - now.y) * axisYMoveCurve_.at(nowTime_, endTime_);
  if (projection_->toWorld) now = projection_->toWorld(now);
  // The offset is a distance in world space, so it is added only after the point has been
  // converted back.
  if (master_) offsetPos_ = master_->transform.worldPosition() - masterStartPos_;
  g_->transform.setWorldPosition(now + offsetPos_);
}

}  // namespace game
