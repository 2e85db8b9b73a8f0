// The smallest item first. Which of several equal ones comes first depends on the exact rules below, and paths
// through the rooms depend on that: std::priority_queue has others and must not take its place. Meant to be kept
// and cleared, so that a search allocates nothing.
#pragma once

#include <cassert>
#include <cstddef>
#include <functional>
#include <utility>
#include <vector>

namespace game {

template <class T, class Less = std::less<T>>
class PriorityQueue {
 public:
  PriorityQueue() { heap_.reserve(6500); }  // the nodes of a large room

  std::size_t Count() const { return heap_.size(); }
  void Clear() { heap_.clear(); }

  // Rises above greater parents only, not above equal ones.
  void Enqueue(T item) {
    heap_.push_back(std::move(item));
    for (std::size_t at = heap_.size() - 1; at > 0;) {
      const std::size_t parent = (at - 1) / 2;
      if (!less_(heap_[at], heap_[parent])) break;
      std::swap(heap_[at], heap_[parent]);
      at = parent;
    }
  }

  // The queue must not be empty. The last item takes the top and sinks below smaller children, and below equal
  // ones too; of two equal children the left one rises.
  T Dequeue() {
    assert(!heap_.empty());
    T top = std::move(heap_.front());
    T last = std::move(heap_.back());
    heap_.pop_back();
    if (heap_.empty()) return top;
    std::size_t at = 0;
    for (std::size_t child = 1; child < heap_.size(); child = 2 * at + 1) {
      // Added, not decided: which child is smaller nobody can foresee, and a wrong guess costs the processor more.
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
