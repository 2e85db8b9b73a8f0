/*
 * Points arrows at what OffScreenCheck has found. Each lateFrame() refills the check first and
 * then hands its two lists to place(), which pairs arrows and positions by index. aim() projects a
 * position into Range, turns the pointer and clamps the arrow to the rectangle. No arrow belongs
 * to a certain entity, so its target may change from frame to frame.
 */
#include "screens/run/sight_tip_panel.h"

#include "engine/canvas/canvas.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "framework/util/vector_utils.h"
#include "presentation/camera/camera_manager.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_slot.h"

namespace game {

void SightTipPanel::lateFrame() {
  check_.CheckActorAndItemInCamera();
  UpdateActorArrow(check_.LostActors);
  UpdateCardArrow(check_.LostCards);
}

void SightTipPanel::place(const engine::ObjectRef& arrows, std::span<const engine::Vec3> positions) const {
  if (!arrows || !Range) return;
  // With 5 arrows and 2 positions, the first two arrows are shown and the other three hidden.
  for (std::size_t i = 0; i < arrows->children().size(); ++i) {
    engine::Object& arrow = *arrows->children()[i];
    arrow.setActive(i < positions.size());
    if (i < positions.size()) aim(arrow, positions[i]);
  }
}

void SightTipPanel::aim(const engine::Object& arrow, engine::Vec3 position) const {
  const engine::Vec3 pixel = CameraManager::Instance().view().toPixel(position);
  auto* element = arrow.get<engine::Element>();
  engine::Vec2 point{0, 0};
  if (!element || !UIManager::Instance().canvas().toLocal(*Range.get(), {pixel.x, pixel.y}, point)) return;
  if (pixel.z < 0) point = -point;  // The projection mirrors what is behind the camera.

  const auto* slot = arrow.get<BaseSlot>();
  const engine::ObjectRef pointer = slot && !slot->sceneObjects.empty() ? slot->sceneObjects[0] : nullptr;
  // The angle is taken before the point is clamped, so it keeps the true direction.
  if (auto* turning = pointer ? pointer->get<engine::Element>() : nullptr)
    turning->setRotation(VectorUtils::GetVectorPlatAngle(point));
  const engine::Vec2 half = glm::abs(engine::Vec2(Range->rect().width, Range->rect().height)) / 2.0f;
  // Each axis is clamped alone: with a Range of 600 by 1000, half is (300, 500), and the point
  // (900, 200) becomes (300, 200). A point inside the rectangle stays where it is.
  element->setPosition(glm::clamp(point, -half, half));
}

const engine::Fields& SightTipPanel::fields() {
  using P = SightTipPanel;
  static const engine::Fields list = engine::Fields::of<P>({
      {"ActorArrowList", &P::ActorArrowList, "the parent of the arrows to enemies"},
      {"CardArrowList", &P::CardArrowList, "the parent of the arrows to cards"},
      {"Range", &P::Range, "the rectangle on whose border the arrows stand; both lists share its centre"},
  });
  return list;
}

}  // namespace game
