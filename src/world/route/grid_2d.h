// A rectangle of values, addressed by cells. The offset is added to every cell first, so that the rectangle need
// not begin at (0, 0).
#pragma once

#include <algorithm>
#include <cstddef>
#include <vector>

#include "world/data/cell.h"

namespace game {

template <class T>
class Grid2D {
 public:
  explicit Grid2D(Cell size, Cell offset = {0, 0})
      : size_(size), offset_(offset), data_(static_cast<std::size_t>(std::max(size.x * size.y, 0))) {}

  Cell Size() const { return size_; }

  bool InBounds(Cell pos) const {
    const Cell at = pos + offset_;
    return at.x >= 0 && at.y >= 0 && at.x < size_.x && at.y < size_.y;
  }

  // The cell must be in bounds.
  T& operator[](Cell pos) { return data_[GetIndex(pos + offset_)]; }
  const T& operator[](Cell pos) const { return data_[GetIndex(pos + offset_)]; }

 private:
  std::size_t GetIndex(Cell at) const { return static_cast<std::size_t>(at.x + at.y * size_.x); }

  Cell size_, offset_;
  std::vector<T> data_;
};

}  // namespace game
