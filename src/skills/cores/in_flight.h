// The casts of a skill that are still going on. A `Cast` has Update(), IsDone(), and may have Reset() to remove
// its visual effects. Those that are done are kept for reuse, with whatever memory they hold.
#pragma once

#include <algorithm>
#include <cstddef>
#include <utility>
#include <vector>

namespace game {

template <class Cast>
class InFlight {
 public:
  // Returns a new or a used cast, which the caller must set up completely. Never call it during update().
  Cast& add() {
    if (count_ == casts_.size()) casts_.emplace_back();
    return casts_[count_++];
  }

  // Updates the casts, newest first.
  template <class... Args>
  void update(Args&... args) {
    isUpdating_ = true;
    for (std::size_t i = count_; i-- > 0 && !isDropped_;) updateOne(i, args...);
    endUpdate();
  }

  void updateOldestFirst() {
    isUpdating_ = true;
    for (std::size_t i = 0; i < count_ && !isDropped_;)
      if (updateOne(i)) ++i;
    endUpdate();
  }

  // Ends all casts. One of their own hits may cause that, so during update() it waits for the current cast.
  void drop() {
    isDropped_ = isUpdating_;
    if (isUpdating_) return;
    if constexpr (requires(Cast cast) { cast.Reset(); })
      for (std::size_t i = 0; i < count_; ++i) casts_[i].Reset();
    count_ = 0;
  }

  bool empty() const { return count_ == 0; }

 private:
  // Returns false if the cast is done and has left its place.
  template <class... Args>
  bool updateOne(std::size_t index, Args&... args) {
    casts_[index].Update(args...);
    if (!casts_[index].IsDone()) return true;
    const auto done = casts_.begin() + static_cast<std::ptrdiff_t>(index);
    std::rotate(done, done + 1, casts_.end());
    --count_;
    return false;
  }

  void endUpdate() {
    isUpdating_ = false;
    if (std::exchange(isDropped_, false)) drop();
  }

  std::vector<Cast> casts_;  // the first `count_` are going on, oldest first
  std::size_t count_ = 0;
  bool isUpdating_ = false, isDropped_ = false;
};

}  // namespace game
