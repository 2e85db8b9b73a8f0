// A binary min-heap. The order of equal items follows from the exact rules below, and pathfinding results depend
// on it, so don't replace this with std::priority_queue, which breaks ties differently. Keep and clear an instance
// so that a search doesn't allocate.
#pragma once

#include <algorithm>
#include <cassert>
#include <cstddef>
#include <functional>
#include <utility>
#include <vector>

namespace game {

template <class T, class Less = std::less<T>>
class PriorityQueue {
 public:
  PriorityQueue() { heap_.reserve(6500); }  // enough for the nodes of a large room

  std::size_t Count() const { return heap_.size(); }
  void Clear() { heap_.clear(); }
  bool Contains(const T& item) const { return std::ranges::find(heap_, item) != heap_.end(); }  // slow: linear

  // The item sifts up past greater parents only, not past equal ones.
  void Enqueue(T item) {
    heap_.push_back(std::move(item));
    for (std::size_t at = heap_.size() - 1; at > 0;) {
      const std::size_t parent = (at - 1) / 2;
      if (!less_(heap_[at], heap_[parent])) break;
      std::swap(heap_[at], heap_[parent]);
      at = parent;
    }
  }

  // The queue must not be empty. The last item moves to the root and sifts down past smaller and equal children.
  // Of two equal children, the left one moves up.
  T Dequeue() {
    assert(!heap_.empty());
    T top = std::move(heap_.front());
    T last = std::move(heap_.back());
    heap_.pop_back();
    if (heap_.empty()) return top;
    std::size_t at = 0;
    for (std::size_t child = 1; child < heap_.size(); child = 2 * at + 1) {
      // This is branchless because the comparison is unpredictable and a mispredicted branch costs more.
      if (child + 1 < heap_.size()) child += static_cast<std::size_t>(less_(heap_[child + 1], heap_[child]));
      if (less_(last, heap_[child])) break;
      heap_[at] = std::move(heap_[child]);
      at = child;
    }
    heap_[at] = std::move(last);
    return top;
  }

 private:
  std::vector<T> heap_;
  [[no_unique_address]] Less less_;
};

}  // namespace game
