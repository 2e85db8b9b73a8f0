// Tests how colliders are positioned and which of them overlap.
#include <gmock/gmock.h>

#include <numbers>

#include "engine/core/random.h"
#include "entities/colliders/arena.h"
#include "entities/colliders/math_collision.h"
#include "profile/player.h"

namespace game {
namespace {

using engine::Vec2;
using Point = glm::dvec2;

TEST(ColliderShapes, FollowTheOwnersFacingAndTheCamera) {
  using enum CollisionLayer;
  // The offset of {1, 0.5} follows the owner, while the stable one of {0, 3} is only mirrored.
  const BaseColliderUnit hitBox{.rectSize = {2, 1, 0}, .anchorOffset = {1, 0.5f}, .anchorStableOffset = {0, 3}};
  struct Case {
    CollisionLayer layer;
    ColliderPose pose;
    Vec2 center;
    float facing;
  };
  // In the third case the offset turns by the 15 degrees between 75 and 90: x is cos 15 - 0.5 sin
  // 15 = 0.8365 and y is sin 15 + 0.5 cos 15 = 0.7418, plus the stable 3. The facing of a hurt box
  // snaps to 90 all the same. Owners facing left are mirrored, so 0.5 stays upwards. A fixed pose
  // adds only the stable offset to its anchor: {5, 5} + {0, 3} = {5, 8}.
  const Case cases[] = {
      {HitLayer, {.rotateY = 90}, {1, 3.5f}, 90},
      {HitLayer, {.rotateY = 270}, {-1, 3.5f}, 270},  // faces left, like -90
      {HurtLayer, {.rotateY = 75}, {0.836516f, 3.741782f}, 90},
      {HurtLayer, {.rotateY = -90}, {-1, 3.5f}, -90},
      {HitLayer, {.rotateY = 180, .cameraY = 90}, {3.5f, -1}, 180},  // the same with a rotated camera
      {HitLayer, {.rotateY = 0, .cameraY = 90}, {3.5f, 1}, 0},
      {HitLayer, {.anchor = {5, 5}, .rotateY = -90, .isFixed = true}, {5, 8}, -90},
      {HurtLayer, {.rotateY = -90, .isFixed = true}, {0, 3}, 90},
  };
  for (const Case& one : cases) {
    const ColliderStruct placed = CollisionSystemUtils::GetColliderStruct(hitBox, one.layer, one.pose);
    EXPECT_LT(glm::distance(placed.center, one.center), 1e-5f) << "case " << &one - cases;
    EXPECT_EQ(placed.RotateAngle, one.facing) << "case " << &one - cases;
  }
}

TEST(ColliderShapes, TheStableOffsetIsMirroredButNeverRotatedWithTheOwner) {
  const BaseColliderUnit box{.anchorStableOffset = {1, 2}};
  // In the third case the owner is at 30 - 90 = -60 degrees as seen by the camera, so it faces
  // left and {1, 2} becomes {-1, 2}. Turning that with the camera by 90 degrees gives {2, 1}. A
  // fixed pose is not mirrored.
  const std::pair<ColliderPose, Vec2> cases[] = {
      {{.rotateY = 60}, {1, 2}},
      {{.rotateY = -60}, {-1, 2}},
      {{.rotateY = 30, .cameraY = 90}, {2, 1}},
      {{.rotateY = -60, .isFixed = true}, {1, 2}},
  };
  for (const auto& [pose, center] : cases) {
    const ColliderStruct placed = CollisionSystemUtils::GetColliderStruct(box, CollisionLayer::HitLayer, pose);
    EXPECT_LT(glm::distance(placed.center, center), 1e-5f) << pose.rotateY;
  }
}

TEST(ColliderShapes, ArcsHaveACornerEveryTenDegrees) {
  struct Case {
    float angle;
    std::size_t corners;
    float end;
  };
  // The angle is raised to whole degrees and divided into steps of about ten, at least one; the
  // corners are the centre and both ends of the steps. 90.5 becomes 91 with 9 steps, so 10 points
  // and the centre make 11. Both 15 and 25 give 2 steps, because halves go to the even number. An
  // angle of 0 has no outline.
  for (const auto& [angle, corners, end] :
       {Case{90, 11, 90}, {359.5f, 38, 360}, {25, 4, 25}, {15, 4, 15}, {4, 3, 4}, {90.5f, 11, 91}, {0, 0, 0}}) {
    const BaseColliderUnit unit{.shape = ColliderShape::Arc, .circleSize = {2, angle, 30}};
    const ColliderStruct placed =
        CollisionSystemUtils::GetColliderStruct(unit, CollisionLayer::HitLayer, {.rotateY = 10, .scale = 1.5f});
    ASSERT_EQ(placed.outline().size(), corners) << angle;
    // An empty outline has no last corner to compare.
    if (corners == 0) continue;
    // The radius is 2 * 1.5 = 3, and the arc starts at 10 + 30 = 40 degrees, the owner's rotation
    // plus the unit's own.
    const engine::Vec3 last = engine::rotateAboutUp({0, 0, 3}, 40 + end);
    EXPECT_LT(glm::distance(placed.outline().back(), Vec2(last.x, last.z)), 1e-5f) << angle;
  }
}

TEST(ColliderShapes, AnArcCanBeHalvedIntoAPolygon) {
  // The centre, the start and the end of a quarter circle with radius 2.
  const Vec2 arc[] = {{1, 2}, {3, 2}, {1, 4}};
  // Halving twice cuts 90 degrees into 4 parts of 22.5, so there are 5 points on the arc besides
  // the centre.
  const std::vector<Vec2> polygon = MathCollision::CircleSectionToPolygon_EX(arc, 2);
  ASSERT_EQ(polygon.size(), 6u);
  EXPECT_EQ(polygon[0], arc[0]);
  for (int i = 0; i < 5; ++i) {
    const float angle = glm::radians(22.5f * static_cast<float>(i));
    const Vec2 corner = arc[0] + 2.0f * Vec2(std::cos(angle), std::sin(angle));
    EXPECT_LT(glm::distance(polygon[static_cast<std::size_t>(i) + 1], corner), 1e-5f) << i;
  }
}

// --- comparison with a reference implementation ---

struct Shape {
  std::vector<Point> corners;  // convex; empty for a circle
  // Set for circles only, like the radius; shapes with corners leave both at zero.
  Point center{0, 0};
  double radius = 0;
};

// Returns the unit vector for a facing, counted clockwise from the second axis: 0 gives {0, 1} and
// 90 gives {1, 0}.
Point ahead(double degrees) {
  const double angle = degrees * std::numbers::pi / 180;
  return {std::sin(angle), std::cos(angle)};
}

double cross(Point a, Point b) { return a.x * b.y - a.y * b.x; }

// A point is inside a convex shape if it is on the same side of each edge, whichever way the
// corners run. Bit 1 marks the left side and bit 2 the right side or the line itself, so 3 means
// both were seen. Without corners the answer is true, so callers must sort out circles first.
bool isInside(const Shape& shape, Point point) {
  int sides = 0;
  for (std::size_t i = 0; i < shape.corners.size(); ++i) {
    const Point from = shape.corners[i], to = shape.corners[(i + 1) % shape.corners.size()];
    // Repeated corners form an edge without direction, which would wrongly count as the right
    // side.
    if (from != to) sides |= cross(to - from, point - from) > 0 ? 1 : 2;
  }
  return sides != 3;
}

// Measures to the nearer end if the point lies beyond it, and to the line otherwise. If both ends
// coincide, the first test returns, so the division never sees a length of zero.
double distance(Point point, Point from, Point to) {
  const Point line = to - from;
  if (glm::dot(point - from, line) <= 0) return glm::distance(point, from);
  if (glm::dot(point - to, line) >= 0) return glm::distance(point, to);
  return std::abs(cross(line, point - from)) / glm::length(line);
}

bool overlap(const Shape& a, const Shape& b) {
  if (a.corners.empty() && b.corners.empty()) return glm::distance(a.center, b.center) <= a.radius + b.radius;
  // Swapped once at most: b has corners here, so from now on only b can be a circle.
  if (a.corners.empty()) return overlap(b, a);
  // If no edges cross, the shapes are either apart or one contains the other, so testing a single
  // point each way is enough.
  if (isInside(a, b.corners.empty() ? b.center : b.corners[0])) return true;
  if (!b.corners.empty() && isInside(b, a.corners[0])) return true;
  for (std::size_t i = 0; i < a.corners.size(); ++i) {
    const Point from = a.corners[i], to = a.corners[(i + 1) % a.corners.size()];
    // This also finds a polygon lying wholly within the circle, since its edges are then nearer
    // than the radius.
    if (b.corners.empty() && distance(b.center, from, to) < b.radius) return true;
    for (std::size_t j = 0; j < b.corners.size(); ++j) {
      const Point p = b.corners[j], q = b.corners[(j + 1) % b.corners.size()];
      // Two edges cross if the ends of each lie on different sides of the other; a product of zero
      // means an end on the line.
      if (cross(to - from, p - from) * cross(to - from, q - from) <= 0 &&
          cross(q - p, from - p) * cross(q - p, to - p) <= 0)
        return true;
    }
  }
  return false;
}

// Returns the unit's shape at `center`, rotated by `angle`.
Shape shapeOf(const BaseColliderUnit& unit, Point center, double angle) {
  const Point forward = ahead(angle), aside = ahead(angle + 90);
  if (unit.shape == ColliderShape::Rect) {
    // The x of the size runs along the facing and y across it, so a is half the length and b half
    // the width.
    const Point a = forward * (unit.rectSize.x / 2.0), b = aside * (unit.rectSize.y / 2.0);
    return {{center + a + b, center + a - b, center - a - b, center - a + b}};
  }
  if (unit.circleSize.y >= 360) return {{}, center, unit.circleSize.x};
  Shape arc{{center}};
  const int parts = static_cast<int>(unit.circleSize.y / 10);
  for (int i = 0; i <= parts; ++i)
    arc.corners.push_back(center + ahead(angle + 10 * i) * static_cast<double>(unit.circleSize.x));
  return arc;
}

TEST(ColliderOverlaps, MatchTheReferenceInAThousandScenes) {
  // The fixed seed makes each run build the same scenes, so a failing scene can be found again by
  // its number.
  engine::Random random(7);
  // Arc angles are multiples of ten degrees, so the reference and the game place their corners at
  // the same angles.
  const auto anyUnit = [&random] {
    BaseColliderUnit unit{
        .rectSize = {random.range(0.1f, 4.0f), random.range(0.1f, 4.0f), 0},
        .circleSize = {random.range(0.1f, 3.0f), 10.0f * static_cast<float>(random.range(1, 19)), 0}};
    if (random.range(0, 3) != 0) unit.shape = ColliderShape::Arc;
    if (random.range(0, 2) == 0) unit.circleSize.y = 360;
    return unit;
  };
  Content content;
  Arena arena(content);
  constexpr int count = 8;
  std::vector<Thing*> attackers, targets;
  for (int i = 0; i < count; ++i) {
    attackers.push_back(&arena.add(EntityType::Actor, EntityCamp::Player, {0, 0}));
    targets.push_back(&arena.add(EntityType::Actor, EntityCamp::Enemy, {0, 0}));
  }

  int contacts = 0;
  for (int scene = 0; scene < 1000; ++scene) {
    // Sized once and never grown, because the colliders refer to its elements.
    std::vector<BaseColliderUnit> units(2 * count);
    std::vector<Shape> shapes;
    for (std::size_t i = 0; i < units.size(); ++i) {
      Thing& thing = i < count ? *attackers[i] : *targets[i - count];
      units[i] = anyUnit();
      // The entities are reused, so the colliders and hits of the last scene have to go first.
      thing.hub.Reset();
      thing.hits.clear();
      thing.angle = static_cast<float>(random.range(0, 360));
      thing.RePos({random.range(-5.0f, 5.0f), 0, random.range(-5.0f, 5.0f)});
      if (i < count)
        thing.hub.CreateHitCollider(units[i]);
      else
        thing.hub.CreateHurtCollider(units[i]);
      const double hurtBoxAngle = thing.angle > 180 ? -90 : 90;  // hurt boxes stay aligned with the screen
      shapes.push_back(
          shapeOf(units[i], {thing.position().x, thing.position().z}, i < count ? thing.angle : hurtBoxAngle));
    }
    arena.frame();
    for (std::size_t i = 0; i < count; ++i) {
      std::vector<int> expected;
      for (std::size_t j = 0; j < count; ++j)
        if (overlap(shapes[i], shapes[count + j])) expected.push_back(targets[j]->data.Uid);
      // The order is compared too: hits must come in the order in which the targets were created.
      ASSERT_EQ(attackers[i]->hits, expected) << "scene " << scene << ", attacker" << i;
      contacts += static_cast<int>(expected.size());
    }
  }
  // There are 1000 * 8 * 8 = 64,000 pairs in all.
  EXPECT_GT(contacts, 5000);  // some pairs overlap, but not all
  EXPECT_LT(contacts, 50'000);
}

}  // namespace
}  // namespace game
