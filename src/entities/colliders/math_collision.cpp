/*
 * Tests two ground shapes for overlap. SAT() picks the test by shape: circle pairs compare
 * distances, a circle and a polygon use edge distances plus a test of the circle's centre, and two
 * polygons look for an axis on which their projections lie apart. The polygon helpers read the
 * last corner first, so SAT() must turn away empty outlines before calling them.
 */
#include "entities/colliders/math_collision.h"

#include <algorithm>
#include <utility>

#include "entities/colliders/collider_struct.h"

namespace game::MathCollision {
namespace {

using engine::Vec2;
using Outline = std::span<const Vec2>;

// It starts inside out, so that the first corner sets both ends.
struct Range {
  float least = std::numeric_limits<float>::infinity();
  float most = -std::numeric_limits<float>::infinity();
};

// Projects the outline onto `axis`.
Range along(Vec2 axis, Outline outline) {
  Range range;
  for (const Vec2 corner : outline) {
    const float projection = glm::dot(axis, corner);
    range.least = std::min(range.least, projection);
    range.most = std::max(range.most, projection);
  }
  return range;
}

// Returns whether the normal of one of the edges of `edged` is a separating axis.
bool isSeparated(Outline edged, Outline other) {
  Vec2 from = edged.back();
  for (const Vec2 to : edged) {
    // The normal needn't have unit length, because it scales both projections alike. An edge of
    // zero length projects everything to 0 and so separates nothing.
    const Vec2 across{to.y - from.y, from.x - to.x};
    const Range a = along(across, edged), b = along(across, other);
    // The comparisons are strict, so outlines that merely touch are not separated.
    if (b.most < a.least || b.least > a.most) return true;
    from = to;
  }
  return false;
}

// The normals of both outlines are needed: a gap may show only along a normal of the second one.
bool overlap(Outline a, Outline b) { return !isSeparated(a, b) && !isSeparated(b, a); }

// Returns the distance from the point to the line segment.
float pDistance(Vec2 point, Vec2 from, Vec2 to) {
  const Vec2 line = to - from;
  const float square = glm::dot(line, line);
  // Clamping keeps the nearest point on the segment. For the point (5, 4) and a segment from (0,
  // 0) to (2, 0), 10 / 4 is clamped to 1, so the distance is measured to (2, 0) and is 5. A
  // segment of zero length counts as its start point.
  const float fraction = square == 0 ? 0 : std::clamp(glm::dot(point - from, line) / square, 0.0f, 1.0f);
  return glm::distance(point, from + fraction * line);
}

bool overlap(Outline outline, Vec2 center, float radius) {
  Vec2 from = outline.back();
  for (const Vec2 to : outline) {
    if (pDistance(center, from, to) < radius) return true;
    from = to;
  }
  return !isSeparated(outline, {&center, 1});  // the circle may be entirely inside
}

}  // namespace

bool SAT(const ColliderStruct& a, const ColliderStruct& b) {
  if (a.isCircle && b.isCircle) {
    const Vec2 apart = a.center - b.center;
    const float reach = a.RealSize.x + b.RealSize.x;
    return glm::dot(apart, apart) <= reach * reach;
  }
  // The swapped call can't swap again, because two circles were handled above.
  if (a.isCircle) return SAT(b, a);
  if (a.cornerCount == 0) return false;
  if (b.isCircle) return overlap(a.outline(), b.center, b.RealSize.x);
  return b.cornerCount != 0 && overlap(a.outline(), b.outline());
}

std::vector<Vec2> CircleSectionToPolygon_EX(std::span<const Vec2, 3> points, int precision) {
  const Vec2 center = points[0];
  const float radius = glm::distance(center, points[1]);
  std::vector<Vec2> polygon(points.begin(), points.end());
  for (int pass = 0; pass < precision; ++pass) {
    std::vector<Vec2> finer{center, polygon[1]};
    for (std::size_t i = 2; i < polygon.size(); ++i) {
      // The middle of the chord is pushed out to the radius. At 180 degrees it would coincide with
      // the centre and have no direction. The arc's edges double with each pass: a precision of 2
      // turns one edge into four, which makes six points with the centre.
      const Vec2 middle = (polygon[i - 1] + polygon[i]) / 2.0f - center;
      finer.push_back(center + radius * glm::normalize(middle));
      finer.push_back(polygon[i]);
    }
    polygon = std::move(finer);
  }
  return polygon;
}

}  // namespace game::MathCollision
