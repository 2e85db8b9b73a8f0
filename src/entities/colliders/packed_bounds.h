// Where many boxes lie, packed so that one can be held against all of them in a moment. That is faster than any
// index while there are some hundreds, and it keeps their order.
#pragma once

#include <array>
#include <cstddef>
#include <vector>

#include "entities/colliders/collider_struct.h"

namespace game {

class PackedBounds {
 public:
  void clear() { count_ = 0; }
  void add(const Bounds& bounds);

  // The first from `from` on that touches it, or their number.
  std::size_t find(const Bounds& bounds, std::size_t from) const;

 private:
  static constexpr std::size_t blockSize = 16;
  using Side = std::array<float, blockSize>;
  struct Block {
    Side left, right, low, high;
    int touches(const Bounds& bounds, std::size_t i) const;
    bool anyTouches(const Bounds& bounds) const;
  };
  std::vector<Block> blocks_;  // what is left over in the last one touches nothing
  std::size_t count_ = 0;
};

}  // namespace game
