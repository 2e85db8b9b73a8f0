/*
 * Darkens the screen around a hole over the current target, and decides which touches the mask
 * keeps. SetResGuideInfo has to come before SetHLRectTarget, because placing the hole reads the
 * highlight type, offset and sizes from the row. The resulting hole_ is shared: build() draws
 * around it and takesTouch() leaves its inside to whatever lies below. GuideMaskEventHandler
 * completes the step on release when the whole screen counts as the button.
 */
#include "screens/tutorial/guide_mask.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/canvas/canvas.h"
#include "engine/canvas/element.h"
#include "engine/data/fields.h"
#include "framework/game_config.h"
#include "framework/util/position_utils.h"
#include "presentation/audio_manager.h"
#include "screens/tutorial/guide_click_target_comp.h"
#include "ui/ui_manager.h"

namespace game {
namespace {

using engine::Rect;
using engine::Vec2;

// The outline of the hole in quarters: upper left, lower left, lower right, upper right. It begins at the top and
// runs counterclockwise, with a point for each degree of the rounded corners. A circle is all corners.
constexpr int quarters = 4, degrees = 90;
using Outline = std::array<std::uint32_t, quarters*(degrees + 1)>;  // indices of vertices

// Each quarter has 91 points, both ends included, so subtracting the quarter from the index
// repeats the angle at a seam: points 90 and 91 are both at 90 degrees, but around the upper left
// and the lower left centre. The straight sides are the gaps between such pairs.
Outline addOutline(engine::GraphicMesh& mesh, Rect hole, float radius, float inset, std::uint32_t color) {
  Outline outline{};
  for (int i = 0; i < std::ssize(outline); ++i) {
    const int quarter = i / (degrees + 1);
    const float angle = glm::radians(static_cast<float>(i - quarter));
    const Vec2 center{quarter < 2 ? hole.x + radius : hole.right() - radius,
                      quarter == 0 || quarter == 3 ? hole.top() - radius : hole.y + radius};
    // An inset shortens the radius around the same centre. The floor of zero stops the corner from
    // turning inside out: radius 20 with inset 30 puts its points on the centre.
    const Vec2 point = center + Vec2(-std::sin(angle), std::cos(angle)) * std::max(radius - inset, 0.0f);
    outline[static_cast<std::size_t>(i)] = mesh.addVertex(point, {0, 0}, color);
  }
  return outline;
}

// Both outlines must list their points in the same order, since equal indices are joined. The
// index wraps around, so the last pair closes the ring.
void addBand(engine::GraphicMesh& mesh, const Outline& outer, const Outline& inner) {
  for (std::size_t i = 0; i < outer.size(); ++i) {
    const std::size_t next = (i + 1) % outer.size();
    mesh.addTriangle(outer[i], outer[next], inner[i]);
    mesh.addTriangle(inner[i], outer[next], inner[next]);
  }
}

// The screen without the hole: each quarter is a fan from its corner.
void addCover(engine::GraphicMesh& mesh, Rect screen, const Outline& hole, std::uint32_t color) {
  // The order must match the quarters of Outline, because the quarter's number picks the corner.
  const std::uint32_t corners[quarters] = {mesh.addVertex({screen.x, screen.top()}, {0, 0}, color),
                                           mesh.addVertex({screen.x, screen.y}, {0, 0}, color),
                                           mesh.addVertex({screen.right(), screen.y}, {0, 0}, color),
                                           mesh.addVertex({screen.right(), screen.top()}, {0, 0}, color)};
  for (std::size_t i = 0; i < hole.size(); ++i) {
    const std::size_t quarter = i / (degrees + 1), next = (i + 1) % hole.size();
    mesh.addTriangle(corners[quarter], hole[i], hole[next]);
    // Where the outline passes into the next quarter, as from point 90 to 91 or from 363 to 0, a
    // second triangle fills the space between the two screen corners.
    if (next / (degrees + 1) != quarter)
      mesh.addTriangle(corners[quarter], hole[next], corners[(quarter + 1) % quarters]);
  }
}

}  // namespace

// --- the hole

void GuideMask::SetResGuideInfo(const ResGuide& info) { info_ = info; }

void GuideMask::SetHLRectTarget(GuideClickTargetComp* target) {
  target_ = target;
  hole_.reset();
  placeHole();
  // The picture depends on the row as well. Going from AllScreenHL to a plain cover leaves the
  // hole empty both times, so the mask is marked whatever placeHole finds.
  markChanged();
}

std::optional<Rect> GuideMask::targetRect() const {
  const engine::Canvas& canvas = UIManager::Instance().canvas();
  const auto* own = object().get<engine::Element>();
  const auto* element = target_ && target_->isShown() ? target_->object().get<engine::Element>() : nullptr;
  if (!own || !element) return std::nullopt;
  // The box starts inside out, so the first point sets both ends. If no point could be converted,
  // low stays above high and there is no rectangle.
  Vec2 low{INFINITY, INFINITY}, high = -low;
  // The target and the mask have their own local coordinates, so each point goes through screen
  // pixels to get from one to the other.
  const auto include = [&](const engine::Element& from, Vec2 point) {
    Vec2 pixel, local;
    if (!canvas.toPixel(from, point, pixel) || !canvas.toLocal(*own, pixel, local)) return;
    low = glm::min(low, local);
    high = glm::max(high, local);
  };
  // Such a target marks its area with up to four objects; those that are not set are left out, and
  // the box encloses the others.
  if (target_->IsUseFixConfigToGuide) {
    for (const auto& corner : {target_->FixLT, target_->FixRT, target_->FixRD, target_->FixLD})
      if (corner) include(*corner.get(), {0, 0});
  } else {
    const Rect rect = element->rect();
    include(*element, {rect.x, rect.y});
    include(*element, {rect.right(), rect.top()});
  }
  if (low.x > high.x) return std::nullopt;
  low += info_.hlRangeOffsetArgs;
  high += info_.hlRangeOffsetArgs;
  return Rect{low.x, low.y, high.x - low.x, high.y - low.y};
}

std::optional<Vec2> GuideMask::targetPoint() const {
  const std::optional<Rect> rect = targetRect();
  return rect ? std::optional(rect->center()) : std::nullopt;
}

// Without a size in its row, the hole is a little larger than the target.
void GuideMask::placeHole() {
  constexpr float margin = 12;
  const bool isCircle = info_.guideHighlightType == GuideHighlightType::Circle;
  std::optional<Rect> next;
  if (isCircle || info_.guideHighlightType == GuideHighlightType::Rect) next = targetRect();
  // Fixed corners already give the exact hole, so neither margin nor row size applies to them.
  if (next && !target_->IsUseFixConfigToGuide) {
    const std::vector<float>& args = info_.hlRangeArgs;
    // A target of 100 by 40 without sizes in the row gets a hole of 124 by 64, or a circle 124
    // across. For a circle the first argument is a radius, so 50 makes it 100 across; a rectangle
    // needs both width and height, or it keeps its own size. The centre stays that of the target.
    const Vec2 own = Vec2(next->width, next->height) + 2 * margin;
    const float side = args.empty() ? std::max(own.x, own.y) : 2 * args[0];
    const Vec2 size = isCircle ? Vec2(side) : args.size() < 2 ? own : Vec2(args[0], args[1]);
    const Vec2 corner = next->center() - size / 2.0f;
    next = Rect{corner.x, corner.y, size.x, size.y};
  }
  change(hole_, next);
}

// Call it only while there is a hole. Half the shorter side is the limit, or the corners would
// overlap: a hole 40 high gets 20 instead of 30, and a circle takes the full half.
float GuideMask::cornerRadius() const {
  constexpr float rounded = 30;
  const float most = std::min(hole_->width, hole_->height) / 2;
  return info_.guideHighlightType == GuideHighlightType::Circle ? most : std::min(rounded, most);
}

// --- touches

bool GuideMask::isAllScreenReciveClick() const {
  // Without a hole or a usable target there is nothing to press, so a click anywhere has to
  // complete the step, or the player would be stuck.
  return info_.isAllScreenReciveClick || !hole_ || !target_ || !target_->isUsable();
}

bool GuideMask::takesTouch(Vec2 local) const {
  if (isAllScreenReciveClick()) return true;
  return info_.guideHighlightType == GuideHighlightType::Circle
             ? !PositionUtils::IsTheVec2InCircle(hole_->center(), hole_->width / 2, local)
             : !PositionUtils::IsTheVec2InRect(hole_->x, hole_->right(), hole_->y, hole_->top(), local);
}

bool GuideMaskEventHandler::pointerDown(const engine::Pointer&) {
  // The step may change while the finger is down. Remembering it here keeps a press that began on
  // one step from completing the next one on release.
  pressed_ = GuideManager::Instance().currentStep();
  return true;
}

void GuideMaskEventHandler::pointerUp(const engine::Pointer&) {
  const auto* mask = object().get<GuideMask>();
  const bool isSameStep = pressed_ == GuideManager::Instance().currentStep();
  if (!mask || !isSameStep || !mask->isAllScreenReciveClick()) return;
  AudioManager::Instance().PlaySound(GameConfig::GuideButtonClickSfx);
  GuideManager::Instance().ClickGuideMaskFunc();
}

// --- drawing

void GuideMask::build(engine::GraphicMesh& mesh, Rect rect, float, const engine::CanvasTools&) const {
  constexpr float lampWidth = 5, shadowWidth = 30;
  const std::uint32_t dark = engine::packColor(color());
  mesh.begin({});
  if (hole_) {
    const float radius = cornerRadius();
    const std::uint32_t light = engine::packColor(lamp), shade = engine::packColor(shadow);
    // Colours belong to vertices, so the same outline is added again for the lamp: sharing the
    // dark points would blend the two colours.
    addCover(mesh, rect, addOutline(mesh, *hole_, radius, 0, dark), dark);
    const Outline edge = addOutline(mesh, *hole_, radius, lampWidth, light);
    addBand(mesh, addOutline(mesh, *hole_, radius, 0, light), edge);
    // The inner ring has colour 0, so the shadow fades out from the lamp's inner edge towards the
    // middle of the hole.
    addBand(mesh, addOutline(mesh, *hole_, radius, lampWidth, shade),
            addOutline(mesh, *hole_, radius, shadowWidth, 0));
    return;
  }
  // AllScreenHL is clear in the middle.
  const bool isClear = info_.guideHighlightType == GuideHighlightType::AllScreenHL;
  const std::uint32_t middle = mesh.addVertex(rect.center(), {0, 0}, isClear ? 0 : dark);
  const Vec2 corners[] = {
      {rect.x, rect.top()}, {rect.x, rect.y}, {rect.right(), rect.y}, {rect.right(), rect.top()}};
  // The corners must follow the middle vertex directly, because the triangles below find them by
  // counting on from its index; the last one joins middle + 4 to middle + 1.
  for (const Vec2 corner : corners) mesh.addVertex(corner, {0, 0}, dark);
  for (std::uint32_t i = 0; i < quarters; ++i)
    mesh.addTriangle(middle, middle + 1 + i, middle + 1 + (i + 1) % quarters);
}

const engine::Fields& GuideMask::fields() {
  static const engine::Fields list = engine::Fields::of<GuideMask>(
      engine::Graphic::fields(), {
                                     {"lamp", &GuideMask::lamp, "the colour of the hole's lit edge"},
                                     {"shadow", &GuideMask::shadow, "the colour of the shadow within that edge"},
                                 });
  return list;
}

}  // namespace game
