/*
 * Finds the people nearest to one person through a grid of square fields laid over the area they
 * occupy. build() sorts everybody by field, so that a field's people lie next to each other, and
 * nearest() searches that order in a growing radius. The indices taken and returned by nearest()
 * are positions in the sorted order, which order_ maps back to those given to build(). reserve()
 * must come first, with at least as many people as are built later, because the search writes to
 * found_ without growing it.
 */
#include "entities/navigation/crowd_index.h"

#include <algorithm>
#include <bit>
#include <cmath>
#include <numeric>

namespace game {
namespace {

constexpr float side = 1;  // of a field

}  // namespace

void CrowdIndex::reserve(std::size_t people) {
  begins_.reserve(mostFields * mostFields + 1);
  fields_.reserve(people);
  order_.reserve(people);
  places_.reserve(people);
  found_.resize(people + 1);
  neighbours_.resize(mostNeighbours);
}

CrowdIndex::Field CrowdIndex::fieldOf(engine::Vec2 place) const {
  const engine::Vec2 fields = (place - corner_) / side;
  // Places outside the grid count towards its edge fields, so a search that reaches past the
  // border needs no checks.
  return {static_cast<int>(std::clamp(fields.x, 0.0f, static_cast<float>(columns_ - 1))),
          static_cast<int>(std::clamp(fields.y, 0.0f, static_cast<float>(rows_ - 1)))};
}

void CrowdIndex::build(std::span<const engine::Vec2> places) {
  engine::Vec2 far = corner_ = places.empty() ? engine::Vec2{0, 0} : places.front();
  for (const engine::Vec2 place : places) {
    corner_ = glm::min(corner_, place);
    far = glm::max(far, place);
  }
  // fieldOf() clamps to the current grid size, so the largest one is set before the far corner is
  // looked up. If that corner lies 3.5 to the right, its column is 3 and the grid shrinks to 4
  // columns.
  columns_ = rows_ = mostFields;
  const auto [lastX, lastY] = fieldOf(far);
  columns_ = lastX + 1;
  rows_ = lastY + 1;

  fields_.clear();
  begins_.assign(static_cast<std::size_t>(columns_ * rows_) + 1, 0);
  for (const engine::Vec2 place : places) {
    const auto [x, y] = fieldOf(place);
    fields_.push_back(static_cast<std::uint32_t>(y * columns_ + x));
    ++begins_[fields_.back()];
  }
  // Turns counts into ends. Counts of 2, 0, 1 and the spare 0 become 2, 2, 3, 3, and the loop
  // below lowers them to the begins 0, 2, 2, 3.
  std::partial_sum(begins_.begin(), begins_.end(), begins_.begin());
  order_.resize(places.size());
  places_.resize(places.size());
  for (std::size_t i = places.size(); i-- > 0;) {  // from the back: each field's end moves to its begin
    const std::uint32_t at = --begins_[fields_[i]];
    order_[at] = static_cast<std::uint32_t>(i);
    places_[at] = places[i];
  }
}

std::span<const std::uint32_t> CrowdIndex::nearest(std::uint32_t who, float& radius) {
  // The radius must start above 0, or doubling could not widen it.
  for (look(who, radius); count_ < mostNeighbours && radius < sight; look(who, radius))
    radius = std::min(2 * radius, sight);
  // The squared distance fills the upper half of each entry, and the bits of non-negative floats
  // sort like their values, so the nearest come first and ties go by index.
  std::sort(found_.data(), found_.data() + count_);
  const std::size_t count = std::min(count_, mostNeighbours);
  for (std::size_t i = 0; i < count; ++i) neighbours_[i] = static_cast<std::uint32_t>(found_[i]);
  if (count == mostNeighbours) {
    constexpr float slack = 0.1f;  // of what people move in a step
    const float square = std::bit_cast<float>(static_cast<std::uint32_t>(found_[count - 1] >> 32));
    // Fits the caller's radius to the furthest neighbour for a next search: a square of 4 gives
    // 2.1, unless sight is less.
    radius = std::min(std::sqrt(square) + slack, sight);
  }
  return {neighbours_.data(), count};
}

// Writes down everybody and keeps those who are near: a decision for each would take far longer.
void CrowdIndex::look(std::uint32_t who, float radius) {
  const engine::Vec2 place = places_[who];
  const auto [fromX, fromY] = fieldOf(place - radius);
  const auto [toX, toY] = fieldOf(place + radius);
  const float limit = radius * radius;
  std::size_t count = 0;
  for (int y = fromY; y <= toY; ++y) {
    const std::uint32_t* const begin = &begins_[static_cast<std::size_t>(y * columns_)];
    // The fields of a row are consecutive, so one range covers them all. For the very last field,
    // the extra element of begins_ supplies the end.
    for (std::uint32_t other = begin[fromX]; other < begin[toX + 1]; ++other) {
      const engine::Vec2 offset = places_[other] - place;
      const float square = glm::dot(offset, offset);
      found_[count] = std::uint64_t{std::bit_cast<std::uint32_t>(square)} << 32 | other;
      // A rejected entry does not advance the count, so the next one overwrites it.
      count += static_cast<std::size_t>(square < limit) & static_cast<std::size_t>(other != who);
    }
  }
  count_ = count;
}

}  // namespace game
