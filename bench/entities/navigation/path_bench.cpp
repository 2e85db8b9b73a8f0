// Finds paths between random cells of a large room with six walls. 95 % must take less than 30 microseconds.
#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <vector>

#include "engine/core/random.h"
#include "entities/navigation/nav_map.h"
#include "entities/navigation/nav_path.h"

namespace game {
namespace {

// Measures path searches between random walkable cells of one fixed map. The walls and the random
// seed do not change, so each run searches the same sequence of cell pairs. All searches share one
// path object.
void findPaths(benchmark::State& state) {
  constexpr int rows = 40, cols = 56;
  NavMap map;
  map.CreateMap({.size = {cols * NavMap::precious, rows * NavMap::precious}}, 1);
  constexpr CellArea walls[] = {{{4, 12}, {15, 13}},  {{24, 14}, {35, 15}}, {{12, 24}, {27, 25}},
                                {{32, 26}, {33, 37}}, {{3, 34}, {14, 35}},  {{19, 42}, {32, 43}}};
  // Both corners belong to the wall: {4, 12} to {15, 13} covers 12 rows and 2 columns, or 24
  // cells.
  for (const auto& [low, high] : walls)
    for (int row = low.row; row <= high.row; ++row)
      for (int col = low.col; col <= high.col; ++col)
        map.setType(map.FindNodeByIndex({row, col}), HeightType::HighWall);

  engine::Random random(1);
  const auto freeCell = [&] {
    for (;;)
      if (const int node = random.range(0, rows * cols); map.IsCanWalk(node)) return node;
  };
  NavPath path;
  std::vector<double> times;
  for (auto _ : state) {
    const int start = freeCell(), end = freeCell();
    const auto begin = std::chrono::steady_clock::now();
    map.FindPath(start, end, DisplayFilter::NormalWalkFilter, path);
    const std::chrono::duration<double> time = std::chrono::steady_clock::now() - begin;
    // Manual time leaves out freeCell, which draws again until it hits a walkable cell.
    state.SetIterationTime(time.count());
    times.push_back(time.count());
  }
  const auto most = times.begin() + static_cast<std::ptrdiff_t>(times.size() * 95 / 100);
  // Puts just the element at index 95,000 of 100,000 in its sorted place, which takes less work
  // than a full sort.
  std::ranges::nth_element(times, most);
  state.counters["95 of 100 below, s"] = *most;
}
BENCHMARK(findPaths)->UseManualTime()->Iterations(100'000)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace game
