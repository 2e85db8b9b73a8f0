// The border of the room on its navigation grid, for developers' views.
#include <algorithm>
#include <optional>

#include "entities/navigation/nav_map.h"
#include "entities/navigation/nav_path.h"

namespace game {
namespace {

using engine::Vec2;
using engine::Vec3;

// Returns where two segments on the ground cross, or nullopt if they don't or are parallel.
std::optional<Vec2> GetIntersection(Vec2 a0, Vec2 a1, Vec2 b0, Vec2 b1) {
  const auto cross = [](Vec2 a, Vec2 b) { return a.x * b.y - a.y * b.x; };
  const Vec2 a = a1 - a0, b = b1 - b0;
  const float between = cross(a, b);
  // Zero means that the segments are parallel or that one of them has no length; the divisions
  // below rely on this exit.
  if (between == 0) return std::nullopt;
  // These are the fractions of each segment at which the lines meet. For (0, 0) to (4, 0) and (1,
  // -1) to (1, 1), `between` is 8, `onA` is 2 / 8 = 0.25 and `onB` is 4 / 8 = 0.5, so they cross
  // at (1, 0).
  const float onA = cross(b0 - a0, b) / between, onB = cross(b0 - a0, a) / between;
  // The ends count as part of a segment, so a ray through a corner of the ring still hits it.
  const bool isOnBoth = std::min(onA, onB) >= 0 && std::max(onA, onB) <= 1;
  return isOnBoth ? std::optional(a0 + onA * a) : std::nullopt;
}

}  // namespace

std::array<Vec3, 4> NavMap::corners() const {
  // `size_` is one past the last row and column, so its minimum corner is the grid's maximum
  // corner.
  const Vec3 low = cornerOf({0, 0}), high = cornerOf(size_);
  const float y = def_.center.y;
  return {Vec3{low.x, y, high.z}, {high.x, y, high.z}, {high.x, y, low.z}, {low.x, y, low.z}};
}

std::array<Vec3, 4> NavMap::innerCorners() const {
  const Vec3 low = cornerOf({own_.low.row + 1, own_.low.col + 1}),
             high = cornerOf({own_.high.row - 1, own_.high.col - 1});
  return {Vec3{low.x, 0, high.z}, {high.x, 0, high.z}, {high.x, 0, low.z}, {low.x, 0, low.z}};
}

std::array<Vec3, 4> NavMap::innerMiddles() const {
  const auto [leftTop, rightTop, rightDown, leftDown] = innerCorners();
  const Vec3 center = def_.center;
  return {Vec3{leftTop.x + precious, 0, center.z},
          {rightTop.x - precious, 0, center.z},
          {center.x, 0, leftTop.z - precious},
          {center.x, 0, leftDown.z + precious}};
}

int NavMap::FindNodeByDirect(Vec3 fromPos, Vec3 toPos) const {
  const int from = FindNode(fromPos), to = FindNode(toPos);
  if (from == none) return none;
  const auto isOnRing = [this](int node) {
    const auto [row, col] = rowCellOf(node);
    return col == own_.low.col + 2 || col == own_.high.col - 2 || row == own_.low.row + 2 ||
           row == own_.high.row - 2;
  };
  // The start is asked first and wins if both ends are on the ring. It is known to be in the grid
  // by now, whereas `to` may be `none` and must be checked before its row and column are taken.
  if (to == from || isOnRing(from)) return from;
  if (to != none && isOnRing(to)) return to;
  return FindNode(GetLineIntersectionBorderPoint(fromPos, toPos));
}

Vec3 NavMap::LineAEndPos(Vec3 lineStart, Vec3 lineEnd) {
  constexpr float reach = 60;
  const Vec3 way = engine::normalized(Vec3(lineEnd.x - lineStart.x, 0, lineEnd.z - lineStart.z));
  // The ray has its full length even if `lineEnd` is nearer, so it can meet the ring beyond that
  // point.
  return Vec3(lineStart.x, 0, lineStart.z) + reach * way;
}

Vec3 NavMap::GetLineIntersectionBorderPoint(Vec3 lineStart, Vec3 lineEnd) const {
  const auto onGround = [](Vec3 point) { return Vec2(point.x, point.z); };
  const Vec3 end = LineAEndPos(lineStart, lineEnd);
  const std::array<Vec3, 4> ring = innerCorners();
  // The sides are tried in the order top, right, bottom, left, and the first hit wins. The
  // remainder joins the last corner to the first one.
  for (std::size_t i = 0; i < ring.size(); ++i)
    if (const auto point = GetIntersection(onGround(lineStart), onGround(end), onGround(ring[i]),
                                           onGround(ring[(i + 1) % ring.size()])))
      return {point->x, 0, point->y};
  return def_.center;
}

std::vector<Vec3> NavPath::GetPathNodesCenter(const NavMap& map) const {
  std::vector<Vec3> centers;
  centers.reserve(nodes.size());
  // The path must belong to the map's current generation, since an index is split into row and
  // column by the current grid's width.
  for (const int node : nodes) centers.push_back(map.centerOf(node));
  return centers;
}

}  // namespace game
