/*
 * Finds a path between two cells, without a search if they are the same or nothing stands between
 * them. Otherwise prepare copies the map's walkability into a framed grid, search spreads from the
 * start and records predecessors, and OutputPath follows these back from the end. withFrame
 * depends on width_, so it may only be used once prepare has run for this map.
 */
#include "entities/navigation/nav_path_factory.h"

#include <algorithm>
#include <cstdlib>
#include <limits>
#include <utility>

#include "entities/navigation/nav_map.h"

namespace game {
namespace {

// Both marks are negative, so no cost undercuts them. They differ because blocked nodes bar a
// diagonal step and closed ones don't.
constexpr int blocked = -2, closed = -1, untouched = std::numeric_limits<int>::max();

}  // namespace

void NavPathFactory::FindPath(const NavMap& map, int start, int end, HeightTypes walkable,
                              std::vector<int>& path) {
  path.clear();
  if (start == end) {
    path = {start};
  } else if (map.IsTwoPointWithoutObstacle(map.rowCellOf(start), map.rowCellOf(end))) {
    path = {start, end};
  } else {
    prepare(map, walkable);
    if (search(withFrame(start), withFrame(end))) OutputPath(withFrame(start), withFrame(end), path);
  }
}

void NavPathFactory::prepare(const NavMap& map, HeightTypes walkable) {
  const auto [rows, cols] = map.MapSize();
  // With 3 columns the width is 5, and cell 4 (row 1, column 1) becomes node 4 + 2 + 5 + 1 = 12
  // (row 2, column 2).
  width_ = cols + 2;
  const auto count = static_cast<std::size_t>(width_ * (rows + 2));
  F_.resize(count);
  parentNode_.resize(count);
  g_.assign(count, blocked);
  for (int cell = 0, row = 1; row <= rows; ++row) {
    int* const costs = &g_[static_cast<std::size_t>(row * width_ + 1)];
    for (int col = 0; col < cols; ++col, ++cell) costs[col] = walkable.has(map.hType(cell)) ? untouched : blocked;
  }
}

// A diagonal step may cut a corner, but not pass between two blocked cells: no actor fits through there.
bool NavPathFactory::search(int start, int end) {
  constexpr int straight = 10, cross = 14;
  const struct {
    int offset, x, y, cost;
  } steps[] = {{-1, -1, 0, straight},      {width_, 0, 1, straight},     {1, 1, 0, straight},
               {-width_, 0, -1, straight}, {-width_ - 1, -1, -1, cross}, {-width_ + 1, 1, -1, cross},
               {width_ + 1, 1, 1, cross},  {width_ - 1, -1, 1, cross}};

  int *const g = g_.data(), *const F = F_.data(), *const parentNode = parentNode_.data();
  g[start] = 0;
  g[end] = untouched;
  openList_.Clear();
  // The start needs no F value, as it is alone in the queue when it is taken out.
  openList_.Enqueue(&F[start]);
  while (openList_.Count() > 0) {
    const int node = static_cast<int>(openList_.Dequeue() - F);
    const int x = node % width_ - end % width_, y = node / width_ - end / width_;
    const int reached = std::exchange(g[node], closed);
    for (const auto& step : steps) {
      const int next = node + step.offset, cost = reached + step.cost;
      if (cost >= g[next]) continue;
      // In a straight step x or y is 0, so one of these tests reads the node itself, which is
      // closed by now, and the step passes.
      if (g[node + step.x] == blocked && g[node + step.y * width_] == blocked) continue;
      const bool isNew = g[next] == untouched;
      g[next] = cost;
      F[next] = cost + straight * (std::abs(x + step.x) + std::abs(y + step.y));
      parentNode[next] = node;
      if (next == end) return true;
      if (isNew) openList_.Enqueue(&F[next]);
    }
  }
  return false;
}

// Traces the path back from the end, skipping the nodes where the direction doesn't change.
void NavPathFactory::OutputPath(int start, int end, std::vector<int>& path) const {
  path.push_back(withoutFrame(end));
  for (int node = end, direction = 0; node != start;) {
    const int parent = parentNode_[static_cast<std::size_t>(node)];
    // Nodes 12, 13 and 14 are 1 apart, so a path through them drops 13.
    if (node != end && node - parent != direction) path.push_back(withoutFrame(node));
    direction = node - parent;
    node = parent;
  }
  path.push_back(withoutFrame(start));
  std::ranges::reverse(path);
}

}  // namespace game
