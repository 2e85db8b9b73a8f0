// NavMap's queries for positions near a given one.
#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "engine/core/log.h"
#include "entities/navigation/nav_map.h"
#include "framework/util/random_utils.h"
#include "framework/util/vector_utils.h"

namespace game {
namespace {

int randomOf(const std::vector<int>& nodes) {
  if (nodes.empty()) return NavMap::none;
  // The upper bound has to be exclusive, or the index could equal the size.
  return nodes[static_cast<std::size_t>(RandomUtils::GetRandom(0, static_cast<int>(nodes.size())))];
}

// Unlike std::clamp, this allows low > high, which happens in a room too small for a border.
int within(int number, int low, int high) { return std::max(low, std::min(number, high)); }

}  // namespace

// This is a breadth-first search that also passes through blocked cells.
int NavMap::FindNodeByAround(engine::Vec3 pos) {
  const int start = FindNode(pos);
  // A position off the grid gives `none` without a search.
  if (start == none || isFreeInRoom(start)) return start;
  isVisited_.assign(types_.size(), false);
  isVisited_[static_cast<std::size_t>(start)] = true;
  found_ = {start};
  // `found_` is the queue and grows inside the loop, so it is walked by index; push_back() could
  // invalidate iterators.
  for (std::size_t i = 0; i < found_.size(); ++i) {
    const auto [row, col] = rowCellOf(found_[i]);
    // Distance counts in steps along rows and columns: a free cell three columns away beats one
    // that is two rows and two columns away. Among equally near cells this order decides.
    for (const RowCell next : {RowCell{row, col - 1}, {row + 1, col}, {row, col + 1}, {row - 1, col}}) {
      const int node = FindNodeByIndex(next);
      if (node == none || isVisited_[static_cast<std::size_t>(node)]) continue;
      if (isFreeInRoom(node)) return node;
      // Cells are marked when they are queued, so none is queued twice and the search ends.
      isVisited_[static_cast<std::size_t>(node)] = true;
      found_.push_back(node);
    }
  }
  // No cell of the room is free, so the result is a cell that fails isFreeInRoom().
  return start;
}

engine::Vec3 NavMap::FindValidDirectPos(engine::Vec3 pos, glm::ivec2 direct) const {
  constexpr int most = 99;
  int node = FindNode(pos);
  if (node == none) {
    const auto text = [](engine::Vec3 v) { return VectorUtils::Vec3ConverToString(v, 0); };
    const engine::Vec3 low = cornerOf({0, 0}), high = cornerOf(size_);
    const float y = def_.center.y;
    engine::logError(
        "NavMap.FindValidDirectPos: curNode is null, curNodePos = [{}];WorldCoordMapCenter = [{}];LTPoint = [{}];"
        "RTPoint = [{}];RDPoint = [{}];LDPoint = [{}];",
        text(pos), text(def_.center), text({low.x, y, high.z}), text({high.x, y, high.z}),
        text({high.x, y, low.z}), text({low.x, y, low.z}));
  }
  // The limit also ends the loop for a `direct` of zero, which would stay on the same blocked
  // cell.
  for (int count = 0; count < most && node != none; ++count) {
    if (isFreeInRoom(node)) return centerOf(node);
    const auto [row, col] = rowCellOf(node);
    // `direct` holds columns in x and rows in y, the reverse of RowCell's order.
    node = FindNodeByIndex({row + direct.y, col + direct.x});
  }
  return def_.center;
}

int NavMap::FindTargetNodeByRandom(const SectorDef& sector) {
  const int center = FindNode(sector.center);
  targetNodes_.clear();
  targetNode_ = none;
  if (center == none) return none;
  const auto [row, col] = rowCellOf(center);
  const int reach = static_cast<int>(sector.maxRadius / precious);
  const float least = sector.minRadius;
  // Equal radii describe a circle, which gets the width of one cell. With both at 3 units,
  // distances from 3 to 3.5 pass; otherwise only the four cells exactly six rows or columns away
  // would.
  const float most = sector.maxRadius + (sector.minRadius == sector.maxRadius ? precious : 0);
  for (int a = -reach; a <= reach; ++a)
    for (int b = -reach; b <= reach; ++b) {
      const RowCell cell{row + a, col + b};
      const int node = FindNodeByIndex(cell);
      const float square = precious * precious * static_cast<float>(a * a + b * b);
      if (node == none || !own_.has(cell) || square < least * least || square > most * most) continue;
      const float angle = engine::signedAngleAboutUp(sector.forward, centerOf(node) - sector.center);
      // The angle is the full opening, so 90 degrees allow 45 to each side. A full ring needs no
      // angle test.
      if (sector.angle >= 360 || std::abs(angle) <= sector.angle / 2) targetNodes_.push_back(node);
    }
  return targetNode_ = randomOf(targetNodes_);
}

engine::Vec3 NavMap::RandomValidPosInRect(engine::Vec3 pos, int minHalfSideLen, int maxHalfSideLen) {
  found_.clear();
  // The position itself may be off the grid, as only the candidates have to be inside.
  const auto [row, col] = rowCellAt(pos);
  for (int i = -maxHalfSideLen; i <= maxHalfSideLen; ++i)
    for (int j = -maxHalfSideLen; j <= maxHalfSideLen; ++j) {
      // This leaves out the inner square. From 1 to 2, the 5 x 5 cells lose the middle 3 x 3, and
      // 16 remain.
      if (std::max(std::abs(i), std::abs(j)) <= minHalfSideLen) continue;
      const int node = FindNodeByIndex({row + i, col + j});
      if (node != none && isFreeInRoom(node)) found_.push_back(node);
    }
  const int node = randomOf(found_);
  return node == none ? pos : centerOf(node);
}

// The end is clamped to the border, so there is no need to compute where the line crosses it.
NavMap::Raycast NavMap::GetRaycastValidPos(engine::Vec3 startPos, engine::Vec3 direct) const {
  const RowCell low{own_.low.row + 2, own_.low.col + 2}, high{own_.high.row - 2, own_.high.col - 2};
  const auto isOnBorder = [&](RowCell cell) {
    return cell.row == low.row || cell.row == high.row || cell.col == low.col || cell.col == high.col;
  };
  const RowCell start = rowCellAt(startPos), aim = rowCellAt(startPos + direct);
  // Each axis is clamped on its own. If the border columns are 2 and 17, an aim at row 10, column
  // 30 ends at row 10, column 17, provided that row 10 is within the border too.
  const RowCell end{within(aim.row, low.row, high.row), within(aim.col, low.col, high.col)};
  const int endNode = FindNodeByIndex(end);
  if (endNode == none) return {startPos};
  // A clamped axis lands on a border row or column, so an end off the border means that the flight
  // wasn't cut short. An aim exactly on the border counts as a bounce too.
  if (!isOnBorder(end)) return {centerOf(endNode)};
  const int startNode = FindNodeByIndex(start);
  if (startNode == none) return {startPos};
  // A flight that starts on the border stays in its start cell.
  return {centerOf(isOnBorder(start) ? startNode : endNode), true};
}

glm::ivec2 NavMap::GetCompareToTargetNodeDirect(engine::Vec3 from, engine::Vec3 to) const {
  const int start = FindNode(from), end = FindNode(to);
  if (start == none || end == none || start == end) return {0, 0};
  // The signs come from the exact positions, not from the cells, so two positions in the same row
  // can still differ along z.
  const engine::Vec3 signs = glm::sign(from - to);
  return {static_cast<int>(signs.x), static_cast<int>(signs.z)};
}

engine::Vec3 NavMap::ExportPosition() const {
  const glm::ivec2 direct = def_.exportDirect;
  if (!room_ || direct == glm::ivec2(0, 0)) return def_.center;
  const engine::Vec3 half = cornerOf(size_) - def_.center;
  // The search runs from the outer side inwards, through the centre and on to the opposite side,
  // until it leaves the grid. With 20 columns around x = 0 and a `direct` of (1, 0), it tries x =
  // 4.5, 4, 3.5 and so on, with z at the centre.
  for (int cells = 1;; ++cells) {
    const float inward = precious * static_cast<float>(cells);
    const engine::Vec3 pos{def_.center.x + static_cast<float>(direct.x) * (half.x - inward), 0,
                           def_.center.z + static_cast<float>(direct.y) * (half.z - inward)};
    const int node = FindNode(pos);
    if (node == none) return def_.center;  // the whole line across the grid is blocked
    if (IsCanWalk(node)) return pos;
  }
}

}  // namespace game
