#include "framework/delayed_calls.h"

#include <algorithm>
#include <utility>

namespace game {

void DelayedCalls::after(double seconds, TimeBase base, std::function<void()> call, OnCancel onCancel) {
  calls_.push_back({seconds, base, onCancel, std::move(call)});
}

void DelayedCalls::advance(double gameTime, double frameTime) {
  for (std::size_t i = 0; i < calls_.size(); ++i) {
    Call& waiting = calls_[i];
    if (!waiting.call) continue;
    const double passed = waiting.base == TimeBase::Game ? gameTime : frameTime;
    if (waiting.left > 0) {
      waiting.left -= passed;
    } else if (waiting.base == TimeBase::Frame || passed > 0) {
      // Taken out first: the list may grow while it runs.
      const std::function<void()> call = std::exchange(waiting.call, nullptr);
      call();
    }
  }
  std::erase_if(calls_, [](const Call& waiting) { return !waiting.call; });
}

void DelayedCalls::cancelAll() {
  for (Call& waiting : calls_)
    if (waiting.onCancel == OnCancel::Drop) waiting.call = nullptr;
}

std::size_t DelayedCalls::size() const {
  return static_cast<std::size_t>(
      std::ranges::count_if(calls_, [](const Call& waiting) { return waiting.call != nullptr; }));
}

}  // namespace game
