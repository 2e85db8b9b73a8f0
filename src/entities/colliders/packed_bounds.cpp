/*
 * Stores bounds in blocks of 16 and searches them in the order in which they were added. find()
 * rejects a whole block with one test and looks at single entries only if something in it
 * overlaps. A caller visits all overlaps by passing the last result plus one.
 */
#include "entities/colliders/packed_bounds.h"
#include "entities/colliders/collider_struct.h"

namespace game {

void PackedBounds::add(const Bounds& bounds) {
  const std::size_t block = count_ / blockSize, i = count_ % blockSize;
  // Blocks outlive clear(), so refilling allocates only when the count exceeds its earlier peak.
  if (block == blocks_.size()) blocks_.emplace_back();
  // A reused block still holds old entries. Emptying left and right is enough, because an entry
  // must overlap on both axes.
  if (i == 0) {
    constexpr Bounds none;
    blocks_[block].left.fill(none.least.x);
    blocks_[block].right.fill(none.most.x);
  }
  blocks_[block].left[i] = bounds.least.x;
  blocks_[block].right[i] = bounds.most.x;
  blocks_[block].low[i] = bounds.least.y;
  blocks_[block].high[i] = bounds.most.y;
  ++count_;
}

// This is branchless so that the compiler can vectorise it.
int PackedBounds::Block::touches(const Bounds& bounds, std::size_t i) const {
  return int{left[i] <= bounds.most.x} & int{right[i] >= bounds.least.x} & int{low[i] <= bounds.most.y} &
         int{high[i] >= bounds.least.y};
}

bool PackedBounds::Block::anyTouches(const Bounds& bounds) const {
  int any = 0;
  for (std::size_t i = 0; i < blockSize; ++i) any |= touches(bounds, i);
  return any != 0;
}

std::size_t PackedBounds::find(const Bounds& bounds, std::size_t from) const {
  while (from < count_) {
    const Block& block = blocks_[from / blockSize];
    const std::size_t end = from - from % blockSize + blockSize;
    // This also covers entries before `from`, so the loop below may find nothing and the search
    // goes on.
    if (block.anyTouches(bounds))
      for (; from < end; ++from)
        if (block.touches(bounds, from % blockSize)) return from;
    from = end;
  }
  return count_;
}

}  // namespace game
