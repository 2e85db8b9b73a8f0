/*
 * Sorts agents by grid cell with a counting sort, so that the agents of a cell lie side by side,
 * and finds the nearest ones by scanning a block of cells. reserve must come first, with at least
 * as many agents as build will get, because queries write into found_ and neighbours_ by index.
 * Queries use the new numbering and the positions copied by the last build.
 */
#include "entities/navigation/neighbour_grid.h"

#include <algorithm>
#include <bit>
#include <cmath>
#include <numeric>

namespace game {
namespace {

constexpr float cellSize = 1;

}  // namespace

void NeighbourGrid::reserve(std::size_t agents) {
  begins_.reserve(maxCells * maxCells + 1);
  cells_.reserve(agents);
  order_.reserve(agents);
  positions_.reserve(agents);
  found_.resize(agents + 1);
  neighbours_.resize(maxNeighbours);
}

NeighbourGrid::Cell NeighbourGrid::cellOf(engine::Vec2 position) const {
  const engine::Vec2 cells = (position - corner_) / cellSize;
  // Clamping comes before the conversion, since a float outside the range of int can't be
  // converted.
  return {static_cast<int>(std::clamp(cells.x, 0.0f, static_cast<float>(columns_ - 1))),
          static_cast<int>(std::clamp(cells.y, 0.0f, static_cast<float>(rows_ - 1)))};
}

void NeighbourGrid::build(std::span<const engine::Vec2> positions) {
  engine::Vec2 far = corner_ = positions.empty() ? engine::Vec2{0, 0} : positions.front();
  for (const engine::Vec2 position : positions) {
    corner_ = glm::min(corner_, position);
    far = glm::max(far, position);
  }
  // cellOf clamps to the current size, so the grid has its full size while the far corner is
  // located. If x runs from 2 to 5.5, that corner is in column 3 and 4 columns remain.
  columns_ = rows_ = maxCells;
  const auto [lastX, lastY] = cellOf(far);
  columns_ = lastX + 1;
  rows_ = lastY + 1;

  cells_.clear();
  begins_.assign(static_cast<std::size_t>(columns_ * rows_) + 1, 0);
  for (const engine::Vec2 position : positions) {
    const auto [x, y] = cellOf(position);
    cells_.push_back(static_cast<std::uint32_t>(y * columns_ + x));
    ++begins_[cells_.back()];
  }
  // Turns counts into ends: 2, 0, 1 and the extra 0 become 2, 2, 3, 3. The loop below lowers them
  // to the begins 0, 2, 2, 3.
  std::partial_sum(begins_.begin(), begins_.end(), begins_.begin());
  order_.resize(positions.size());
  positions_.resize(positions.size());
  for (std::size_t i = positions.size(); i-- > 0;) {  // backwards, so each cell's end becomes its begin
    const std::uint32_t at = --begins_[cells_[i]];
    order_[at] = static_cast<std::uint32_t>(i);
    positions_[at] = positions[i];
  }
}

std::span<const std::uint32_t> NeighbourGrid::nearest(std::uint32_t agent, float& radius) {
  // Starting from 1, the radius grows to 2, 4 and 5. Once enough agents are in range, those
  // outside are farther away and can't matter.
  for (collect(agent, radius); count_ < maxNeighbours && radius < sight; collect(agent, radius))
    radius = std::min(2 * radius, sight);
  // The bits of non-negative floats sort like the floats themselves, so this orders by distance,
  // then by index.
  std::sort(found_.data(), found_.data() + count_);
  const std::size_t count = std::min(count_, maxNeighbours);
  for (std::size_t i = 0; i < count; ++i) neighbours_[i] = static_cast<std::uint32_t>(found_[i]);
  if (count == maxNeighbours) {
    constexpr float slack = 0.1f;  // allows for the agents' movement in one step
    const float square = std::bit_cast<float>(static_cast<std::uint32_t>(found_[count - 1] >> 32));
    radius = std::min(std::sqrt(square) + slack, sight);
  }
  return {neighbours_.data(), count};
}

// Writes every candidate and advances only past those in range. That is much faster than a branch per candidate.
void NeighbourGrid::collect(std::uint32_t agent, float radius) {
  const engine::Vec2 position = positions_[agent];
  const auto [fromX, fromY] = cellOf(position - radius);
  const auto [toX, toY] = cellOf(position + radius);
  const float limit = radius * radius;
  std::size_t count = 0;
  for (int y = fromY; y <= toY; ++y) {
    const std::uint32_t* const begin = &begins_[static_cast<std::size_t>(y * columns_)];
    // The cells of a row are contiguous, so one range spans them. After the last column, toX + 1
    // is the begin of the next row or the final end.
    for (std::uint32_t other = begin[fromX]; other < begin[toX + 1]; ++other) {
      const engine::Vec2 offset = positions_[other] - position;
      const float square = glm::dot(offset, offset);
      found_[count] = std::uint64_t{std::bit_cast<std::uint32_t>(square)} << 32 | other;
      count += static_cast<std::size_t>(square < limit) & static_cast<std::size_t>(other != agent);
    }
  }
  count_ = count;
}

}  // namespace game
