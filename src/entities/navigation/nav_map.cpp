/*
 * Keeps the height types of one grid row by row and answers questions about cells, lines and
 * paths. CreateMap() has to come first: it sizes the grid and makes every cell Normal, and
 * SetExtendedInfo() then narrows the room's own area. Positions become a row and column in
 * rowCellAt() and an index in FindNodeByIndex(), which turns whatever is off the grid into `none`.
 * The line queries share walkLine() and differ in when their visitor stops it.
 */
#include "entities/navigation/nav_map.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "entities/navigation/nav_path.h"
#include "framework/builtin_record.h"
#include "framework/util/vector_utils.h"

namespace game {
namespace {

int sign(int number) { return (number > 0) - (number < 0); }

// Bresenham's line algorithm. It ends where `visit` returns false.
template <class Visit>
void walkLine(RowCell start, RowCell end, Visit visit) {
  const int rows = std::abs(end.row - start.row), cols = std::abs(end.col - start.col);
  // The error decides which axis moves next, and both may move in one step. From (0, 0) to (1, 3)
  // it starts at 1 - 3 = -2, and the cells are (0, 0), (0, 1), (1, 2), (1, 3).
  int error = rows - cols;
  for (RowCell cell = start; visit(cell) && cell != end;) {
    // Both tests below need the error from before the step, as the first one changes it.
    const int twice = 2 * error;
    if (twice >= -cols) {
      if (cell.row == end.row) return;
      error -= cols;
      cell.row += sign(end.row - start.row);
    }
    if (twice <= rows) {
      if (cell.col == end.col) return;
      error += rows;
      cell.col += sign(end.col - start.col);
    }
  }
}

}  // namespace

// Huge distances and NaN map to a cell outside every grid. A plain conversion to int would be undefined for them.
int NavMap::toCells(float distance) {
  constexpr float far = 1e6f;
  const float cells = std::floor(distance / precious);
  // NaN fails the comparison and so becomes -far. Rounding down matters below zero: -0.1 units are
  // cell -1, while a cast alone would give 0 and pull the point into the grid.
  return static_cast<int>(cells > -far ? std::min(cells, far) : -far);
}

void NavMap::Init(engine::Assets& assets) { displayConfig_ = readBuiltin<MapConfigSO>(assets); }

// --- building the grid ---

bool NavMap::CreateMap(const NavMapDef& def, std::int64_t frame) {
  if (frame == frame_ && def == def_) return false;
  frame_ = frame;
  def_ = def;
  // Indices and paths of the previous grid are outdated from here on.
  ++generation_;
  // A started cell counts as a whole one: 10.3 units make 21 cells.
  size_ = {static_cast<int>(std::ceil(def.size.y / precious)), static_cast<int>(std::ceil(def.size.x / precious))};
  own_ = {{0, 0}, {size_.row - 1, size_.col - 1}};
  targetNodes_.clear();
  targetNode_ = none;
  types_.assign(static_cast<std::size_t>(size_.row) * static_cast<std::size_t>(size_.col), HeightType::Normal);
  engine::logWarning("NavMap.CreateMap: mapCenter = [{}]; mapSize = [{}]",
                     VectorUtils::Vec3ConverToString(def.center, 0),
                     VectorUtils::Vec2IntConverToString({size_.row, size_.col}));
  return true;
}

void NavMap::leaveLevel() {
  // Frames counted from zero never equal -1, so CreateMap() can't take the next grid for the
  // current one.
  frame_ = -1;
  room_.reset();
}

void NavMap::SetExtendedInfo(const CellArea& own) {
  own_ = own;
  engine::logInfo("navMapInfo colBound = [({}, {})]; rowBound = [({}, {})]; mapSize = [({}, {})]", own.high.row,
                  own.low.row, own.low.col, own.high.col, size_.row, size_.col);
}

// --- cells ---

engine::Vec3 NavMap::cornerOf(RowCell cell) const {
  // The cell may lie outside the grid: `size_` itself gives the maximum corner. With 20 columns
  // around x = 0, column 0 begins at -5 and column 20 at 5.
  return {def_.center.x + precious * (static_cast<float>(cell.col) - static_cast<float>(size_.col) / 2), 0,
          def_.center.z + precious * (static_cast<float>(cell.row) - static_cast<float>(size_.row) / 2)};
}

engine::Vec3 NavMap::centerOf(int node) const {
  return cornerOf(rowCellOf(node)) + engine::Vec3{precious / 2, 0, precious / 2};
}

RowCell NavMap::rowCellAt(engine::Vec3 pos) const {
  const engine::Vec3 offset = pos - cornerOf({0, 0});
  return {toCells(offset.z), toCells(offset.x)};
}

int NavMap::FindNode(engine::Vec3 pos) const { return FindNodeByIndex(rowCellAt(pos)); }

int NavMap::nearestNode(engine::Vec3 pos) const {
  // Without a grid the upper limits below would be -1, and std::clamp is undefined for a low above
  // its high.
  if (types_.empty()) return none;
  const auto [row, col] = rowCellAt(pos);
  return FindNodeByIndex({std::clamp(row, 0, size_.row - 1), std::clamp(col, 0, size_.col - 1)});
}

bool NavMap::IsCanWalk(int node, DisplayFilter filter, DisplaceType displaceType) const {
  if (node == none) return false;
  const HeightType type = hType(node);
  // This comes before the filter and the displace type, so neither can open an edge or a cliff.
  if (type == HeightType::Edge || type == HeightType::Cliff) return false;
  return displaceType == DisplaceType::IgnoreObstacle || displayConfig_.GetDisplayFilter(filter).has(type);
}

bool NavMap::IsTwoPointWithoutObstacle(engine::Vec3 start, engine::Vec3 end) const {
  return IsTwoPointWithoutObstacle(rowCellAt(start), rowCellAt(end));
}

bool NavMap::IsTwoPointWithoutObstacle(RowCell start, RowCell end) const {
  const auto isFree = [this](RowCell cell) { return IsCanWalk(FindNodeByIndex(cell)); };
  bool isWithout = true;
  walkLine(start, end, [&, before = start](RowCell cell) mutable {
    // A diagonal step from (2, 2) to (3, 3) needs (2, 3) or (3, 2) to be free as well. For a
    // straight step, and for the start, one of the two is the cell itself, so nothing more is
    // asked.
    isWithout = isFree(cell) && (isFree({before.row, cell.col}) || isFree({cell.row, before.col}));
    before = cell;
    // The first margin cell is still tested before the walk ends there.
    return isWithout && own_.has(cell);
  });
  return isWithout;
}

std::vector<RowCell> NavMap::BresenhamLine(RowCell start, RowCell end) const {
  std::vector<RowCell> cells;
  walkLine(start, end, [&](RowCell cell) {
    // The walk ends at the first cell outside the room, so a line that starts in the margin yields
    // nothing, even if it enters the room later.
    if (own_.has(cell)) cells.push_back(cell);
    return own_.has(cell);
  });
  return cells;
}

std::vector<int> NavMap::FindNodesInLine(engine::Vec3 start, engine::Vec3 end) const {
  std::vector<int> nodes;
  if (FindNode(start) == none || FindNode(end) == none) return nodes;
  for (const RowCell cell : BresenhamLine(rowCellAt(start), rowCellAt(end)))
    nodes.push_back(FindNodeByIndex(cell));
  return nodes;
}

std::optional<engine::Vec3> NavMap::IsExistNonevalidNos(std::span<const int> nodes, engine::Vec3 curPos) const {
  if (nodes.empty()) return curPos;
  const auto blocked = std::ranges::find_if(nodes, [this](int node) { return !IsCanWalk(node); });
  return blocked == nodes.end() ? std::nullopt : std::optional(centerOf(*blocked));
}

int NavMap::GetRaycastNonevalidNode(RowCell start, RowCell direct) const {
  const int steps = size_.row + size_.col;  // enough to leave the grid
  int node = none;
  walkLine(start, {start.row + steps * direct.row, start.col + steps * direct.col}, [&](RowCell cell) {
    node = FindNodeByIndex(cell);
    return node != none && IsCanWalk(node);
  });
  // With a `direct` of zero the walk ends on the start cell, which may be free and is then no hit.
  return IsCanWalk(node) ? none : node;
}

// --- paths ---

void NavMap::FindPath(int start, int end, DisplayFilter filter, NavPath& path) {
  const HeightTypes walkable = displayConfig_.GetDisplayFilter(filter);
  path.generation = generation_;
  // From a blocked cell, movers always get to the nearest free one, but not always across a corner to another.
  const int free = IsCanWalk(start, filter) ? start : FindNodeByAround(centerOf(start));
  pathFactory_.FindPath(*this, free, end, walkable, path.nodes);
  // The blocked start goes in front only if a path was found, because an empty list means that the
  // end is unreachable.
  if (free != start && !path.nodes.empty()) path.nodes.insert(path.nodes.begin(), start);
}

}  // namespace game
