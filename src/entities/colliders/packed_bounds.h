// The broad phase: bounding boxes packed so that one can be tested against all of them with SIMD. For a few
// hundred colliders this is faster than a spatial index, and it preserves their order.
#pragma once

#include <array>
#include <cstddef>
#include <vector>

#include "engine/core/math.h"

namespace game {

struct Bounds;

class PackedBounds {
 public:
  void clear() { count_ = 0; }
  void add(const Bounds& bounds);

  // Returns the first index at or after `from` whose bounds overlap `bounds`, or the count if there is none.
  std::size_t find(const Bounds& bounds, std::size_t from) const;

 private:
  static constexpr std::size_t blockSize = 16;
  using Side = std::array<float, blockSize>;
  struct Block {
    Side left, right, low, high;
    int touches(const Bounds& bounds, std::size_t i) const;
    bool anyTouches(const Bounds& bounds) const;
  };
  std::vector<Block> blocks_;  // unused entries of the last block overlap nothing
  std::size_t count_ = 0;
};

}  // namespace game
