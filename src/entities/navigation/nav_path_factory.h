// A* pathfinding on the navigation grid. The heuristic (Manhattan distance) overestimates so that a search visits
// few cells; paths are good but not always the shortest. NavMap owns it, and results are NavMap's node indices. It
// stops allocating once it has seen the largest room.
#pragma once

#include <vector>

#include "framework/util/priority_queue.h"

namespace game {

class HeightTypes;
class NavMap;

class NavPathFactory {
 public:
  // Fills `path` with both ends and the cells where the direction changes, or leaves it empty if the end is
  // unreachable. The end may be a blocked cell.
  void FindPath(const NavMap& map, int start, int end, HeightTypes walkable, std::vector<int>& path);

 private:
  // When an open node gets cheaper, it keeps its position in the heap and is compared by its new cost.
  struct IsNearer {
    bool operator()(const int* a, const int* b) const { return *a < *b; }
  };

  void prepare(const NavMap& map, HeightTypes walkable);
  bool search(int start, int end);
  void OutputPath(int start, int end, std::vector<int>& path) const;

  // The grid is framed by blocked nodes, so that the search needs no bounds checks.
  int withFrame(int cell) const { return cell + 2 * (cell / (width_ - 2)) + width_ + 1; }
  int withoutFrame(int node) const { return (node / width_ - 1) * (width_ - 2) + node % width_ - 1; }

  int width_ = 0;
  // Per node: the cost from the start, that cost plus the heuristic, and the predecessor. In g_, a blocked or
  // closed node has a cost below every real one and an untouched node a cost above every real one.
  std::vector<int> g_, F_, parentNode_;
  PriorityQueue<const int*, IsNearer> openList_;  // holds pointers into F_
};

}  // namespace game
