#include "entities/colliders/collision_system_utils.h"

#include <cmath>

namespace game {
namespace {

using engine::Vec2;

// What lies `ahead` and `aside` of somebody who looks along this.
struct Direction {
  explicit Direction(float degrees) : ahead(std::sin(glm::radians(degrees)), std::cos(glm::radians(degrees))) {}
  explicit Direction(Vec2 itsAhead) : ahead(itsAhead) {}
  Vec2 ahead;
  Vec2 aside() const { return {ahead.y, -ahead.x}; }
  Vec2 turn(Vec2 v) const { return v.x * aside() + v.y * ahead; }
};

// To his left, as the screen shows it.
bool isMirrored(const ColliderPlace& place) {
  return !place.isFixed && engine::wrapDegrees(place.rotateY - place.cameraY) > 180;
}

Vec2 centerOf(const BaseColliderUnit& unit, const ColliderPlace& place, bool isMirrored) {
  if (place.isFixed) return place.anchor + unit.anchorStableOffset;
  Vec2 center = place.anchor;
  if (unit.anchorStableOffset != Vec2(0)) center += Direction(place.cameraY).turn(unit.anchorStableOffset);
  if (unit.anchorOffset == Vec2(0)) return center;
  Vec2 offset = unit.anchorOffset;
  if (isMirrored) offset.x = -offset.x;
  return center + Direction(place.rotateY + (isMirrored ? 90.0f : -90.0f)).turn(offset);
}

void addCorner(ColliderStruct& shape, Vec2 corner) {
  shape.corners[shape.cornerCount++] = corner;
  shape.bounds.add(corner);
}

void makeRect(const BaseColliderUnit& unit, float yaw, float scale, ColliderStruct& shape) {
  shape.size = {unit.rectSize.y, unit.rectSize.x};
  shape.RealSize = shape.size * scale;
  const Direction direction(yaw);
  const Vec2 ahead = direction.ahead * (shape.size.y * scale / 2);
  const Vec2 aside = direction.aside() * (shape.size.x * scale / 2);
  addCorner(shape, shape.center - aside + ahead);
  addCorner(shape, shape.center + aside + ahead);
  addCorner(shape, shape.center + aside - ahead);
  addCorner(shape, shape.center - aside - ahead);
}

// The centre, and corners on the curve some ten degrees apart. The whole angle is one of full degrees.
void makeArc(const BaseColliderUnit& unit, float start, float radius, ColliderStruct& shape) {
  const float angle = unit.circleSize.y;
  shape.size = {radius, angle};
  shape.RealSize = {radius, 0};
  if (angle <= 0) return;  // there is none
  if (angle >= 360) {
    shape.isCircle = true;
    shape.bounds = {shape.center - radius, shape.center + radius};
    return;
  }
  const float parts = std::max(std::nearbyint(angle / 10), 1.0f);  // halves go to the even number
  const Direction step(std::ceil(angle) / parts);
  Direction direction(start);
  addCorner(shape, shape.center);
  addCorner(shape, shape.center + radius * direction.ahead);
  for (int i = 0; i < static_cast<int>(parts); ++i) {
    direction = Direction(direction.turn(step.ahead));
    addCorner(shape, shape.center + radius * direction.ahead);
  }
}

}  // namespace

ColliderStruct CollisionSystemUtils::GetColliderStruct(const BaseColliderUnit& unit, CollisionLayer layer,
                                                       const ColliderPlace& place) {
  const bool mirrored = isMirrored(place);
  ColliderStruct shape;
  shape.center = centerOf(unit, place, mirrored);

  float yaw = place.rotateY;
  if (layer == CollisionLayer::HurtLayer) yaw = place.cameraY + (mirrored ? -90.0f : 90.0f);
  if (unit.shape == ColliderShape::Rect) {
    if (layer == CollisionLayer::HitLayer) yaw += unit.rectSize.z;
    makeRect(unit, yaw, place.scale, shape);
  } else {
    yaw += unit.circleSize.z;
    makeArc(unit, yaw, place.scale * unit.circleSize.x, shape);
  }
  shape.RotateAngle = yaw + unit.directAngle;
  return shape;
}

}  // namespace game
