/*
 * Places one of two hand objects over a canvas point and, for a drag, carries it along a vector in
 * a loop. The row chooses the hand, while the origin and the drag vector are set separately and
 * read again at each placement. SetResGuideInfo hides the hand, so ShowGuideFinger has to follow
 * it; after that frame() keeps the hand moving until HideAll. GuideFingerPointer forwards a call
 * made by name to the finger's ripple.
 */
#include "screens/tutorial/guide_finger.h"

#include <algorithm>

#include "engine/canvas/element.h"
#include "engine/clips/clip_player.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "engine/scene/scene.h"
#include "framework/game_config.h"

namespace game {

void GuideFinger::SetResGuideInfo(const ResGuide& info) {
  HideAll();
  info_ = info;
}

void GuideFinger::HideAll() {
  isShowed_ = false;
  for (const engine::ObjectRef& one : {GuideClickT, GuideDragT})
    if (one) one->setActive(false);
}

void GuideFinger::ShowGuideFinger() {
  HideAll();
  if (!info_.isShowGuideFinger || !hand()) return;
  isShowed_ = true;
  hand()->setActive(true);
  if (auto* clips = hand()->get<engine::ClipPlayer>()) clips->play("Tap");
  RefreshDrag();
}

void GuideFinger::RefreshDrag() {
  // Zero time puts the hand back on the origin, and SetPos runs before the ripple so that the
  // ripple starts there and not at the end of the last drag.
  dragTick_ = 0;
  SetPos();
  if (isDrag()) PlayGuidePointerVfx();
}

void GuideFinger::frame() {
  if (!isShowed_) return;
  dragTick_ += scene().frameTime();
  // With a duration of 1 and a wait of 0.5, the hand arrives at 1, rests there because SetPos caps
  // the way at 1, and starts over after 1.5.
  if (isDrag() && dragTick_ > GameConfig::GuideDragDuration + GameConfig::GuideDragWaitDuration) RefreshDrag();
  SetPos();
}

void GuideFinger::SetPos() {
  const float way = isDrag() ? std::min(dragTick_ / GameConfig::GuideDragDuration, 1.0f) : 0;
  auto* element = hand()->get<engine::Element>();
  if (!element) return;
  element->setPosition(originPos_ + diffPos_ * way + info_.GuideFingerOffsetPos);
  element->setScale({isMirrored() ? -1 : 1, 1});
}

// Near the right edge of the screen, the hand comes from the left.
bool GuideFinger::isMirrored() const {
  constexpr float rightEdge = 390;
  return originPos_.x > rightEdge;
}

void GuideFinger::PlayGuidePointerVfx() {
  const engine::Object* ripple = isShowed_ ? hand()->child("Ripple") : nullptr;
  if (ripple) ripple->get<engine::ClipPlayer>()->play("Play");
}

std::optional<engine::Rect> GuideFinger::room() const {
  const auto* element = info_.isShowGuideFinger && hand() ? hand()->get<engine::Element>() : nullptr;
  if (!element) return std::nullopt;
  const engine::Vec2 size = element->size();
  const engine::Vec2 tip = originPos_ + info_.GuideFingerOffsetPos,
                     end = tip + (isDrag() ? diffPos_ : engine::Vec2(0));
  // The box spans the whole drag. A 40 by 40 hand with a central pivot, its tip at (100, 50) and a
  // drag of (-60, 0), gives the corner (20, 30) and the size 100 by 40.
  const engine::Vec2 corner = glm::min(tip, end) - size * element->pivot();
  const engine::Vec2 whole = size + glm::abs(end - tip);
  return engine::Rect{corner.x, corner.y, whole.x, whole.y};
}

const engine::Fields& GuideFinger::fields() {
  static const engine::Fields list = engine::Fields::of<GuideFinger>({
      {"GuideClickT", &GuideFinger::GuideClickT,
       "the tapping hand, with the clip Tap; its pivot is the fingertip"},
      {"GuideDragT", &GuideFinger::GuideDragT, "the dragging hand, likewise"},
  });
  return list;
}

void GuideFingerPointer::PlayGuidePointerVfx() {
  if (finger) finger->PlayGuidePointerVfx();
}

const engine::Fields& GuideFingerPointer::fields() {
  static const engine::Fields list = engine::Fields::of<GuideFingerPointer>({
      {"finger", &GuideFingerPointer::finger, "the finger that it belongs to"},
  });
  return list;
}

std::span<const engine::Operation> GuideFingerPointer::operations() {
  static constexpr engine::Operation list[] = {
      {"PlayGuidePointerVfx", engine::call<&GuideFingerPointer::PlayGuidePointerVfx>}};
  return list;
}

}  // namespace game
