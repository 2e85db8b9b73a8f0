/*
 * Counts each call down in its own time base and runs it in a later advance(). With a delay of 1 s
 * and steps of 0.5 s, the first two steps use up the delay and the third runs the call.
 */
#include "framework/delayed_calls.h"

#include <algorithm>
#include <utility>

namespace game {

void DelayedCalls::after(double seconds, TimeBase base, std::function<void()> call, OnCancel onCancel) {
  calls_.push_back({seconds, base, onCancel, std::move(call)});
}

void DelayedCalls::advance(double gameTime, double frameTime) {
  // The size is read again each time, because a callback can append calls. `pending` may dangle
  // after that, so nothing uses it once the callback has run.
  for (std::size_t i = 0; i < calls_.size(); ++i) {
    Call& pending = calls_[i];
    if (!pending.call) continue;
    const double passed = pending.base == TimeBase::Game ? gameTime : frameTime;
    if (pending.remaining > 0) {
      pending.remaining -= passed;
    } else if (pending.base == TimeBase::Frame || passed > 0) {
      // Move the callback out first, because the list may grow while it runs.
      const std::function<void()> call = std::exchange(pending.call, nullptr);
      call();
    }
  }
  std::erase_if(calls_, [](const Call& pending) { return !pending.call; });
}

void DelayedCalls::cancelAll() {
  // Entries are emptied but not erased, so that advance() keeps valid indices when a callback
  // cancels.
  for (Call& pending : calls_)
    if (pending.onCancel == OnCancel::Drop) pending.call = nullptr;
}

std::size_t DelayedCalls::size() const {
  return static_cast<std::size_t>(
      std::ranges::count_if(calls_, [](const Call& pending) { return pending.call != nullptr; }));
}

}  // namespace game
