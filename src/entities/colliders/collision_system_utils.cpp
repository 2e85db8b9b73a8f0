/*
 * Turns an authored collider into a centre, corners and bounds on the ground. GetColliderStruct()
 * settles the mirroring first, because both the centre and a hurt box's yaw depend on it, and then
 * has the corners of a rectangle or an arc built around that centre. A yaw of 0 points along +y
 * and grows towards +x, so 90 degrees is (1, 0). No state is kept between calls.
 */
#include "entities/colliders/collision_system_utils.h"

#include <cmath>

namespace game {
namespace {

using engine::Vec2;

// A direction on the ground, with the local axes `ahead` and `aside` that it defines.
struct Direction {
  explicit Direction(float degrees) : ahead(std::sin(glm::radians(degrees)), std::cos(glm::radians(degrees))) {}
  explicit Direction(Vec2 itsAhead) : ahead(itsAhead) {}
  Vec2 ahead;
  Vec2 aside() const { return {ahead.y, -ahead.x}; }
  Vec2 rotate(Vec2 v) const { return v.x * aside() + v.y * ahead; }
};

// Returns whether the owner faces left on the screen.
bool isMirrored(const ColliderPose& pose) {
  return !pose.isFixed && engine::wrapDegrees(pose.rotateY - pose.cameraY) > 180;
}

Vec2 centerOf(const BaseColliderUnit& unit, const ColliderPose& pose, bool isMirrored) {
  // A fixed owner adds the offset in world axes, without turning it by the camera or mirroring it.
  if (pose.isFixed) return pose.anchor + unit.anchorStableOffset;
  const Vec2 mirror{isMirrored ? -1 : 1, 1};
  Vec2 center = pose.anchor;
  if (unit.anchorStableOffset != Vec2(0))
    center += Direction(pose.cameraY).rotate(unit.anchorStableOffset * mirror);
  if (unit.anchorOffset == Vec2(0)) return center;
  // The quarter turn cancels the facing of an owner that looks straight right or left, so the
  // offset is authored in screen axes. With the camera at 0, an offset of (1, 0) lands at +1 on x
  // for yaw 90, and at -1 for yaw 270, where the x is mirrored.
  return center + Direction(pose.rotateY + (isMirrored ? 90.0f : -90.0f)).rotate(unit.anchorOffset * mirror);
}

void addCorner(ColliderStruct& shape, Vec2 corner) {
  shape.corners[shape.cornerCount++] = corner;
  shape.bounds.add(corner);
}

void makeRect(const BaseColliderUnit& unit, float yaw, float scale, ColliderStruct& shape) {
  // The authored x is the length ahead and y the width, whereas `size` holds the width first. An
  // authored (2, 1) at yaw 0 and scale 1 gives corners at x = ±0.5 and y = ±1.
  shape.size = {unit.rectSize.y, unit.rectSize.x};
  shape.RealSize = shape.size * scale;
  const Direction direction(yaw);
  const Vec2 ahead = direction.ahead * (shape.size.y * scale / 2);
  const Vec2 aside = direction.aside() * (shape.size.x * scale / 2);
  // The corners must go round the perimeter, because the overlap test and the drawing take
  // neighbours as edges.
  addCorner(shape, shape.center - aside + ahead);
  addCorner(shape, shape.center + aside + ahead);
  addCorner(shape, shape.center + aside - ahead);
  addCorner(shape, shape.center - aside - ahead);
}

// An arc is its centre plus corners about ten degrees apart. Its angle is rounded up to full degrees.
void makeArc(const BaseColliderUnit& unit, float start, float radius, ColliderStruct& shape) {
  const float angle = unit.circleSize.y;
  shape.size = {radius, angle};
  shape.RealSize = {radius, 0};
  if (angle <= 0) return;  // an empty shape
  if (angle >= 360) {
    shape.isCircle = true;
    shape.bounds = {shape.center - radius, shape.center + radius};
    return;
  }
  // The step is stretched to fit the whole angle: 25 degrees give 2.5, rounded to 2 parts of 12.5
  // degrees. Angles below 5 degrees still get one part. Just under 360 degrees there are 36 parts
  // and so 38 corners, which `corners` must have room for.
  const float parts = std::max(std::nearbyint(angle / 10), 1.0f);  // ties round to even
  const Direction step(std::ceil(angle) / parts);
  Direction direction(start);
  addCorner(shape, shape.center);
  addCorner(shape, shape.center + radius * direction.ahead);
  for (int i = 0; i < static_cast<int>(parts); ++i) {
    // Rotating the step's vector by the current direction adds the two angles, so sine and cosine
    // are needed only for the start and the step.
    direction = Direction(direction.rotate(step.ahead));
    addCorner(shape, shape.center + radius * direction.ahead);
  }
}

}  // namespace

ColliderStruct CollisionSystemUtils::GetColliderStruct(const BaseColliderUnit& unit, CollisionLayer layer,
                                                       const ColliderPose& pose) {
  const bool mirrored = isMirrored(pose);
  ColliderStruct shape;
  shape.center = centerOf(unit, pose, mirrored);

  float yaw = pose.rotateY;
  // This replaces the owner's yaw for hurt boxes, so only the side that the owner faces matters,
  // not its exact rotation.
  if (layer == CollisionLayer::HurtLayer) yaw = pose.cameraY + (mirrored ? -90.0f : 90.0f);
  if (unit.shape == ColliderShape::Rect) {
    if (layer == CollisionLayer::HitLayer) yaw += unit.rectSize.z;
    makeRect(unit, yaw, pose.scale, shape);
  } else {
    // This is the arc's first edge, not its middle. The corners run from here towards larger yaws.
    yaw += unit.circleSize.z;
    makeArc(unit, yaw, pose.scale * unit.circleSize.x, shape);
  }
  shape.RotateAngle = yaw + unit.directAngle;
  const float length = unit.shape == ColliderShape::Rect ? unit.rectSize.x : unit.circleSize.x;
  shape.direct = shape.center + length * Direction(shape.RotateAngle).ahead;
  shape.rangeAngle = unit.rangeAngle;
  return shape;
}

}  // namespace game
