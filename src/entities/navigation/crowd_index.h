// Finds who is nearest to whom in a crowd: everybody is sorted into square fields, and a search looks into those
// around one. Filled anew for each step of the Simulator. Works best for people who are at most some dozen units
// apart; others only cost time.
#pragma once

#include <cstddef>
#include <cstdint>
#include <span>
#include <vector>

#include "engine/core/math.h"

namespace game {

class CrowdIndex {
 public:
  static constexpr float sight = 5;
  static constexpr std::size_t mostNeighbours = 8;

  void reserve(std::size_t people);

  // Everybody gets a new number, by fields. order() says which one each of them had in `places`.
  void build(std::span<const engine::Vec2> places);
  std::span<const std::uint32_t> order() const { return order_; }
  engine::Vec2 place(std::uint32_t who) const { return places_[who]; }

  // Those in sight, nearest first. `radius` says how far to look at first, at most `sight`; it changes nothing but
  // the time, and learns how far it should have been. Good until the next call.
  std::span<const std::uint32_t> nearest(std::uint32_t who, float& radius);

 private:
  struct Field {
    int x, y;
  };
  Field fieldOf(engine::Vec2 place) const;
  void look(std::uint32_t who, float radius);

  static constexpr int mostFields = 64;  // along each side; the outermost ones reach on for ever
  engine::Vec2 corner_{0, 0};
  int columns_ = 0, rows_ = 0;
  std::vector<std::uint32_t> begins_;  // of each field, row by row, and the end of the last one
  std::vector<std::uint32_t> fields_;  // of each one in the old order
  std::vector<std::uint32_t> order_;
  std::vector<engine::Vec2> places_;

  // Whom a look has found: the square of the distance in the upper half, the number in the lower one.
  std::vector<std::uint64_t> found_;
  std::size_t count_ = 0;
  std::vector<std::uint32_t> neighbours_;
};

}  // namespace game
