/*
 * Draws collider shapes as lines on the ground, with ground y becoming world z. draw() chooses
 * between an outline of corners and a full circle, and the facing is drawn last because it changes
 * the gizmos' current colour. The drawing functions leave their last colour set.
 */
#include "entities/debug/gizmos_extend.h"

#include "engine/world/gizmos.h"
#include "entities/colliders/collider_struct.h"
#include "framework/util/math_utils.h"

namespace game {
namespace {

using engine::Vec2;
using engine::Vec3;

constexpr float centerSize = 0.1f;

Vec3 atHeight(Vec2 point, float height = GizmosExtend::drawY) { return {point.x, height, point.y}; }

void drawOutline(engine::Gizmos& gizmos, const ColliderStruct& shape) {
  const auto corners = shape.outline();
  // The modulo joins the last corner to the first. A count of 1 draws each edge twice.
  for (std::size_t i = 0; i < corners.size(); ++i)
    GizmosExtend::DrawLineExtend(gizmos, atHeight(corners[i]), atHeight(corners[(i + 1) % corners.size()]), 1);
}

void drawDirect(engine::Gizmos& gizmos, const ColliderStruct& shape) {
  gizmos.color = GizmosExtend::directionColor;
  // Both points have the same height, so `ahead` is flat and stays so when it is turned about the
  // vertical axis.
  const Vec3 center = atHeight(shape.center), ahead = atHeight(shape.direct) - center;
  GizmosExtend::DrawLineExtend(gizmos, center, center + ahead, 1);
  // The edges lie half the angle to either side: a rangeAngle of 90 gives lines at -45 and +45
  // degrees.
  for (const float side : {-0.5f, 0.5f})
    GizmosExtend::DrawLineExtend(gizmos, center, center + engine::rotateAboutUp(ahead, side * shape.rangeAngle),
                                 1);
}

}  // namespace

void GizmosExtend::DrawLineExtend(engine::Gizmos& gizmos, Vec3 start, Vec3 end, int count) {
  const auto isSame = [](Vec3 a, Vec3 b) { return JVMathUtils::IsApproximateEqual(a, b); };
  if (isSame(end, {0, 0, 0}) || isSame(start, end)) return;
  for (int i = 0; i <= count; ++i) gizmos.line(start, end);
}

void GizmosExtend::DrawRect(engine::Gizmos& gizmos, const ColliderStruct& shape, engine::Color color,
                            bool isDrawDirect) {
  if (shape.cornerCount == 0) return;
  gizmos.color = color;
  gizmos.box(atHeight(shape.center, 0), Vec3(centerSize));
  drawOutline(gizmos, shape);
  if (isDrawDirect) drawDirect(gizmos, shape);
}

void GizmosExtend::DrawArc(engine::Gizmos& gizmos, const ColliderStruct& shape, engine::Color color,
                           bool isDrawDirect) {
  gizmos.color = color;
  // A sector has at least three corners: its centre and the two ends of its arc. Anything with
  // fewer is drawn as a circle of radius size.x.
  if (shape.cornerCount > 2) {
    drawOutline(gizmos, shape);
  } else {
    constexpr int step = 12;  // degrees
    const auto at = [&](int angle) {
      // Turns a point at the radius along world z around the centre, so the chords follow from the
      // angle alone.
      return atHeight(shape.center) + engine::rotateAboutUp({0, 0, shape.size.x}, static_cast<float>(angle));
    };
    for (int angle = step; angle < 360; angle += step) gizmos.line(at(angle - step), at(angle));
    gizmos.sphere(atHeight(shape.center, 0), centerSize);
  }
  if (isDrawDirect) drawDirect(gizmos, shape);
}

// A sector goes to DrawRect() too, since it has corners and is not marked as a circle. An arc of
// no angle has neither, so it draws nothing.
void GizmosExtend::draw(engine::Gizmos& gizmos, const ColliderStruct& shape, engine::Color color,
                        bool isDrawDirect) {
  (shape.isCircle ? DrawArc : DrawRect)(gizmos, shape, color, isDrawDirect);
}

// Having no corners, the shape is drawn as a circle by DrawArc(). Its direction and bounds keep
// their defaults, so it has no facing to show.
ColliderStruct GizmosExtend::circleAt(Vec3 center, float radius) {
  ColliderStruct shape;
  shape.center = {center.x, center.z};
  shape.size = {radius, 360};
  shape.RealSize = {radius, 0};
  shape.isCircle = true;
  return shape;
}

}  // namespace game
