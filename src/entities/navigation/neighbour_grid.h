// The nearest-neighbour search for local avoidance. Agents are sorted into a uniform grid, and a query scans the
// cells around one agent. The Simulator rebuilds it for each step. It works best for agents that are at most a few
// dozen units apart; a wider spread only makes it slower.
#pragma once

#include <cstddef>
#include <cstdint>
#include <span>
#include <vector>

#include "engine/core/math.h"

namespace game {

class NeighbourGrid {
 public:
  static constexpr float sight = 5;
  static constexpr std::size_t maxNeighbours = 8;

  void reserve(std::size_t agents);

  // Renumbers the agents by cell. order() maps each new index to the index in `positions`.
  void build(std::span<const engine::Vec2> positions);
  std::span<const std::uint32_t> order() const { return order_; }
  engine::Vec2 position(std::uint32_t agent) const { return positions_[agent]; }

  // Returns the neighbours within `sight`, nearest first; the span is valid until the next call. `radius` is the
  // initial search radius, at most `sight`. It only affects speed, and is updated to a good value for the next
  // query.
  std::span<const std::uint32_t> nearest(std::uint32_t agent, float& radius);

 private:
  struct Cell {
    int x, y;
  };
  Cell cellOf(engine::Vec2 position) const;
  void collect(std::uint32_t agent, float radius);

  static constexpr int maxCells = 64;  // per side; the outermost cells extend to infinity
  engine::Vec2 corner_{0, 0};
  int columns_ = 0, rows_ = 0;
  std::vector<std::uint32_t> begins_;  // the first agent of each cell, row by row, then the end
  std::vector<std::uint32_t> cells_;   // the cell of each agent, in input order
  std::vector<std::uint32_t> order_;
  std::vector<engine::Vec2> positions_;

  // The results of collect(): the squared distance in the upper 32 bits and the agent's index in the lower 32.
  std::vector<std::uint64_t> found_;
  std::size_t count_ = 0;
  std::vector<std::uint32_t> neighbours_;
};

}  // namespace game
