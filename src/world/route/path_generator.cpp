/*
 * Draws two end points and then one of all the routes between them, found by a depth-first search.
 * The grid and the current route are shared by all levels of the recursion, and each call undoes
 * its own changes.
 */
#include "world/route/path_generator.h"

#include <cstdlib>

#include "framework/util/my_utility.h"
#include "world/data/level_scene_data.h"

namespace game {

Route PathGenerator::generateMap(JVRandom& random) const {
  // Returns before the first draw, so the random sequence is left untouched.
  if (pathSO_.startRoomsCoordinates.empty() || pathSO_.endRoomsCoordinates.empty()) return {};
  const Cell start = MyUtility::RandomList(pathSO_.startRoomsCoordinates, random);
  const Cell end = MyUtility::RandomList(pathSO_.endRoomsCoordinates, random);
  const std::vector<Route> levelPaths = searchPath(start, end);
  return levelPaths.empty() ? Route() : MyUtility::RandomList(levelPaths, random);
}

std::vector<Route> PathGenerator::searchPath(Cell start, Cell end) const {
  std::vector<Route> paths;
  Route route;
  Grid2D<int> grid(getGridSize());
  dfsPaths(start, end, grid, route, paths);
  return paths;
}

Cell PathGenerator::getGridSize() const { return pathSO_.size; }

void PathGenerator::dfsPaths(Cell cell, Cell end, Grid2D<int>& grid, Route& route,
                             std::vector<Route>& paths) const {
  if (!grid.InBounds(cell) || grid[cell] != 0) return;
  // The bound applies to the rooms before the last one, so a route may be one room longer.
  const int before = static_cast<int>(route.size());
  const int stepsToEnd = std::abs(end.x - cell.x) + std::abs(end.y - cell.y);
  // At least stepsToEnd more rooms must follow this one, so a branch that cannot keep the bound is
  // cut early. With a maximum of 5, three rooms before and 3 steps left are refused.
  if (before + stepsToEnd > pathSO_.roomsCountRange.y) return;

  route.push_back({before + 1, cell});
  grid[cell] = route.back().id;
  if (cell != end)
    for (const Cell step : directToSearch) dfsPaths(cell + step, end, grid, route, paths);
  else if (before + 1 >= pathSO_.roomsCountRange.x)
    paths.push_back(route);
  // Frees the cell again, so that other routes may cross it.
  grid[cell] = 0;
  route.pop_back();
}

}  // namespace game
