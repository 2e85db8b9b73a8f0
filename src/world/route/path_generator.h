// Finds a level's route: a path of neighbouring cells from a start cell to an end cell. It lists every path of an
// allowed length and draws one, so its cost grows quickly with the grid and the length.
#pragma once

#include <vector>

#include "world/data/cell.h"
#include "world/route/grid_2d.h"

namespace game {

class JVRandom;
struct PathDataSO;

struct LogicRoom {
  int id = 0;  // its position on the route, from 1
  Cell coordinate{0, 0};
  friend bool operator==(const LogicRoom&, const LogicRoom&) = default;
};

using Route = std::vector<LogicRoom>;

// East, north, west and south. The order decides which route a seed gives.
inline constexpr Cell directToSearch[] = {{1, 0}, {0, 1}, {-1, 0}, {0, -1}};

class PathGenerator {
 public:
  explicit PathGenerator(const PathDataSO& pathSO) : pathSO_(pathSO) {}

  // Draws the start, the end and the route, in this order. Returns an empty route if there is none.
  Route generateMap(JVRandom& random) const;

  // Returns all routes between two cells, in the order of the search.
  std::vector<Route> searchPath(Cell start, Cell end) const;

  Cell getGridSize() const;

 private:
  // The grid holds the ids of the rooms of `route`, and 0 in every free cell.
  void dfsPaths(Cell cell, Cell end, Grid2D<int>& grid, Route& route, std::vector<Route>& paths) const;

  const PathDataSO& pathSO_;
};

}  // namespace game
