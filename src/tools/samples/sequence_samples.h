// Samples of lazy sequences: a generator whose clean-up runs however it ends, a rotating walk over a list, and a
// filter of untyped values.
#pragma once

#include <any>
#include <chrono>
#include <functional>
#include <ranges>
#include <stdexcept>
#include <vector>

#include "engine/core/log.h"

namespace game {

// Yields 1 to 100, until the time limit. It logs "Stopping!" when it ends or is destroyed underway.
class CountWithTimeLimit {
 public:
  using Time = std::chrono::steady_clock::time_point;
  static constexpr int most = 100;

  explicit CountWithTimeLimit(Time limit) : limit_(limit) {}
  CountWithTimeLimit(const CountWithTimeLimit&) = delete;
  CountWithTimeLimit& operator=(const CountWithTimeLimit&) = delete;
  ~CountWithTimeLimit() {
    if (hasBegun_) stop();
  }

  class Iterator {
   public:
    using difference_type = std::ptrdiff_t;
    using value_type = int;
    Iterator() = default;
    explicit Iterator(CountWithTimeLimit& sequence) : sequence_(&sequence) { ++*this; }
    int operator*() const { return value_; }
    Iterator& operator++() {
      value_ = sequence_->next(value_);
      return *this;
    }
    void operator++(int) { ++*this; }
    friend bool operator==(const Iterator& it, std::default_sentinel_t) { return it.value_ == 0; }

   private:
    CountWithTimeLimit* sequence_ = nullptr;
    int value_ = 0;  // 0 at the end
  };
  Iterator begin() {
    hasBegun_ = true;
    return Iterator(*this);
  }
  static std::default_sentinel_t end() { return {}; }

 private:
  int next(int value) {
    if (value < most && std::chrono::steady_clock::now() < limit_) return value + 1;
    stop();
    return 0;
  }
  void stop() {
    if (!isStopped_) engine::logError("Stopping!");
    isStopped_ = true;
  }

  Time limit_;
  bool hasBegun_ = false, isStopped_ = false;
};

// The values from `startingPoint` on, round to the one before it. The list must outlive the view.
template <class T>
auto rotated(const std::vector<T>& values, std::size_t startingPoint) {
  return std::views::iota(std::size_t{0}, values.size()) |
         std::views::transform([&values, startingPoint](std::size_t i) -> const T& {
           return values[(startingPoint + i) % values.size()];
         });
}

// The values that hold a T for which `predicate` is true. One of another type throws std::bad_any_cast when it is
// reached.
template <class T>
auto whereOf(const std::vector<std::any>& source, std::function<bool(const T&)> predicate) {
  if (!predicate) throw std::invalid_argument("predicate");
  return source | std::views::transform([](const std::any& value) { return std::any_cast<T>(value); }) |
         std::views::filter(std::move(predicate));
}

}  // namespace game
