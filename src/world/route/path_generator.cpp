#include "world/route/path_generator.h"

#include <algorithm>
#include <cstdlib>

#include "framework/util/my_utility.h"
#include "world/data/level_scene_data.h"

namespace game {

Route PathGenerator::generateMap(JVRandom& random) const {
  if (pathSO_.startRoomsCoordinates.empty() || pathSO_.endRoomsCoordinates.empty()) return {};
  const Cell start = MyUtility::RandomList(pathSO_.startRoomsCoordinates, random);
  const Cell end = MyUtility::RandomList(pathSO_.endRoomsCoordinates, random);
  const std::vector<Route> levelPaths = searchPath(start, end);
  return levelPaths.empty() ? Route() : MyUtility::RandomList(levelPaths, random);
}

std::vector<Route> PathGenerator::searchPath(Cell start, Cell end) const {
  std::vector<Route> paths;
  Route route;
  dfsPaths(start, end, route, paths);
  return paths;
}

void PathGenerator::dfsPaths(Cell cell, Cell end, Route& route, std::vector<Route>& paths) const {
  const Cell grid = pathSO_.size;
  if (cell.x < 0 || cell.y < 0 || cell.x >= grid.x || cell.y >= grid.y) return;
  if (std::ranges::find(route, cell, &LogicRoom::coordinate) != route.end()) return;
  // The bound applies to the rooms before the last one, so a route may be one room longer.
  const int before = static_cast<int>(route.size());
  const int stepsToEnd = std::abs(end.x - cell.x) + std::abs(end.y - cell.y);
  if (before + stepsToEnd > pathSO_.roomsCountRange.y) return;

  route.push_back({before + 1, cell});
  if (cell != end)
    for (const Cell step : directToSearch) dfsPaths(cell + step, end, route, paths);
  else if (before + 1 >= pathSO_.roomsCountRange.x)
    paths.push_back(route);
  route.pop_back();
}

}  // namespace game
