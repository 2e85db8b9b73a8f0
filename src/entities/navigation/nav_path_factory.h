// Finds ways over the grid with A*: it always goes on from the cell that promises the shortest way. The promise is
// a rough one, so that a search looks at few cells; its ways are good, not always the shortest. Owned by the grid,
// whose numbers of cells it answers. Allocates nothing once it has seen the largest room.
#pragma once

#include <vector>

#include "framework/util/priority_queue.h"

namespace game {

class HeightTypes;
class NavMap;

class NavPathFactory {
 public:
  // Fills `path` with the cells at which the direction changes, and both ends; leaves it empty when there is no
  // way. The end may be blocked.
  void FindPath(const NavMap& map, int start, int end, HeightTypes walkable, std::vector<int>& path);

 private:
  // An open node may get cheaper; it keeps its place and is compared by its new cost.
  struct IsNearer {
    bool operator()(const int* a, const int* b) const { return *a < *b; }
  };

  void prepare(const NavMap& map, HeightTypes walkable);
  bool search(int start, int end);
  void OutputPath(int start, int end, std::vector<int>& path) const;

  // Around the grid lies a frame of closed nodes, so that a search need not ask where the grid ends.
  int withFrame(int cell) const { return cell + 2 * (cell / (width_ - 2)) + width_ + 1; }
  int withoutFrame(int node) const { return (node / width_ - 1) * (width_ - 2) + node % width_ - 1; }

  int width_ = 0;
  // Of each node: the cost from the start; that and the estimated one to the end; where the way came from. A
  // closed node has a cost that is never beaten, an untouched one a cost that always is.
  std::vector<int> g_, F_, parentNode_;
  PriorityQueue<const int*, IsNearer> openList_;  // of places in F_
};

}  // namespace game
