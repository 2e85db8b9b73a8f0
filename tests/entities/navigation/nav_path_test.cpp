/*
 * Checks the paths that NavMap finds between two cells, which list only the start, the turns and
 * the end. Simple rooms have known results. In random rooms the paths are compared with costsFrom,
 * a plain search that gives the lowest cost to each cell, while costOf walks along the found path
 * and adds up its price. The last tests start in a blocked cell, where the path must first lead
 * out.
 */
#include "entities/navigation/nav_path.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cstdlib>
#include <queue>

#include "engine/engine.h"
#include "entities/navigation/nav_map.h"
#include "entities/navigation/test_room.h"

namespace game {
namespace {

using testing::ElementsAre;

// Returns the cost of the path, and expects every leg to run straight or diagonally over walkable cells.
int costOf(const NavMap& map, const std::vector<RowCell>& path) {
  int cost = 0;
  for (std::size_t i = 1; i < path.size(); ++i) {
    const int rows = path[i].row - path[i - 1].row, cols = path[i].col - path[i - 1].col;
    // Two equal cells in a row give 0 steps, so the loop that divides by steps doesn't run.
    const int steps = std::max(std::abs(rows), std::abs(cols));
    EXPECT_TRUE(rows == 0 || cols == 0 || std::abs(rows) == std::abs(cols));
    for (int step = 1; step <= steps; ++step)
      EXPECT_TRUE(map.IsCanWalk(
          map.FindNodeByIndex({path[i - 1].row + rows / steps * step, path[i - 1].col + cols / steps * step})));
    // A diagonal step costs 14 and a straight one 10, about the ratio of their lengths. A leg of 3
    // rows and 3 columns costs 42.
    cost += steps * (rows != 0 && cols != 0 ? 14 : 10);
  }
  return cost;
}

TEST(NavPath, LeadsRoundAWall) {
  TestRoom room;
  EXPECT_THAT(room.path({-5, 0}, {5, 0}), ElementsAre(RowCell{20, 18}, RowCell{20, 38}));

  room.stamp({0, 0}, {1, 8});
  const std::vector<RowCell> path = room.path({-5, 0}, {5, 0});
  ASSERT_GT(path.size(), 2u);
  EXPECT_EQ(path.front(), (RowCell{20, 18}));
  EXPECT_EQ(path.back(), (RowCell{20, 38}));
  // Called only for the expectations in it.
  costOf(room.map, path);
}

// Returns the lowest cost to every cell by Dijkstra's algorithm, with -1 for unreachable cells. No step passes
// between two blocked cells that touch at a corner.
std::vector<int> costsFrom(const NavMap& map, int start) {
  std::vector<int> costs(static_cast<std::size_t>(map.MapSize().row * map.MapSize().col), -1);
  std::priority_queue<std::pair<int, int>, std::vector<std::pair<int, int>>, std::greater<>> open;
  for (open.push({0, start}); !open.empty();) {
    const auto [cost, node] = open.top();
    open.pop();
    // A cell may be queued several times. The cheapest entry comes out first and fixes its cost,
    // and later ones are dropped here.
    if (costs[static_cast<std::size_t>(node)] != -1) continue;
    costs[static_cast<std::size_t>(node)] = cost;
    const RowCell cell = map.rowCellOf(node);
    const auto neighbour = [&](int row, int col) { return map.FindNodeByIndex({cell.row + row, cell.col + col}); };
    const auto isFree = [&](int row, int col) { return map.IsCanWalk(neighbour(row, col)); };
    // A diagonal step needs one free cell beside it. For a straight step, one of those two is the
    // target itself, so the condition adds nothing. The cell is also queued again for itself,
    // which costs more and is dropped.
    for (int row = -1; row <= 1; ++row)
      for (int col = -1; col <= 1; ++col)
        if (isFree(row, col) && (isFree(row, 0) || isFree(0, col)))
          open.push({cost + (row != 0 && col != 0 ? 14 : 10), neighbour(row, col)});
  }
  return costs;
}

TEST(NavPath, AgreesWithDijkstraInRandomRooms) {
  int without = 0;
  for (int number = 0; number < 40; ++number) {
    TestRoom room;
    const auto randomPosition = [&] {
      return engine::Vec2{room.engine.random.range(-10.0f, 10.0f), room.engine.random.range(-6.0f, 6.0f)};
    };
    for (int wall = 0; wall < 10 + number; ++wall)
      room.stamp(randomPosition(), wall % 2 ? engine::Vec2{0.4f, 4} : engine::Vec2{4, 0.4f});

    // A random position may be inside a wall, so the start moves to the nearest free cell. Blocked
    // ends are skipped instead.
    const engine::Vec2 from = randomPosition(),
                       start = room.positionOf(room.map.FindNodeByAround({from.x, 0, from.y}));
    const std::vector<int> costs = costsFrom(room.map, room.nodeAt(start));
    for (int i = 0; i < 100; ++i) {
      const engine::Vec2 end = randomPosition();
      const int node = room.nodeAt(end), cost = costs[static_cast<std::size_t>(node)];
      if (!room.map.IsCanWalk(node)) continue;
      const std::vector<RowCell> path = room.path(start, end);
      EXPECT_EQ(path.empty(), cost < 0);
      without += path.empty();
      // Such a line may have any slope, which costOf would reject.
      if (path.size() <= 2) continue;  // a straight line, or no path
      EXPECT_EQ(path.back(), room.map.rowCellOf(node));
      // The path may cost up to a quarter more than the best one, for example 125 instead of 100.
      EXPECT_LE(costOf(room.map, path), cost * 5 / 4);
    }
  }
  // Makes sure that the rooms also have enough unreachable ends to test.
  EXPECT_GT(without, 20);
}

// The start is surrounded by blocked cells.
TEST(NavPath, LeadsOutOfAWall) {
  TestRoom room;
  room.stamp({0, 0}, {4, 4});
  const std::vector<RowCell> path = room.path({-0.4f, 0.1f}, {8, 0});
  ASSERT_GE(path.size(), 3u);
  EXPECT_EQ(path[0], (RowCell{20, 27}));
  // The wall covers columns 24 to 31, so the path leaves it on the left, its nearer side, although
  // the goal is on the right.
  EXPECT_EQ(path[1], (RowCell{20, 23}));
  EXPECT_EQ(path.back(), (RowCell{20, 44}));
}

// A shorter way would lead across the corner, where an actor may get stuck.
TEST(NavPath, LeavesABlockedCellTowardsTheNearestFreeOne) {
  TestRoom room;
  room.stamp({0, 0}, {2, 2});
  // Lies in the blocked cell {21, 29}, at the corner of the wall that is away from the goal's side
  // in z.
  const engine::Vec2 corner{0.75f, 0.75f};
  const std::vector<RowCell> path = room.path(corner, {8, -3});
  ASSERT_GE(path.size(), 3u);
  EXPECT_EQ(path[1], room.map.rowCellOf(room.map.FindNodeByAround({corner.x, 0, corner.y})));
}

}  // namespace
}  // namespace game
