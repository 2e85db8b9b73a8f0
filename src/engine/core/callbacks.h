// The engine's callback list. A call runs the listeners in the order they were added, over a snapshot of the list:
// a listener added during the call waits for the next call, and one removed during the call still runs once. Only
// a listener whose Registration was destroyed is skipped immediately.
//
// add() returns a Registration that the listener keeps as a member. Destroying it unsubscribes immediately;
// remove() unsubscribes from the next call on. It may outlive the list. Calling does not allocate.
#pragma once

#include <algorithm>
#include <cassert>
#include <cstdint>
#include <functional>
#include <iterator>
#include <memory>
#include <utility>
#include <vector>

namespace engine {

template <class... Args>
class Callbacks;

class Registration {
 public:
  // Shared with the list. `removedAt` is the sequence number of the removal, or 0 while the listener is listed.
  struct State {
    std::uint64_t removedAt = 0;
    bool alive = true;
  };
  // A global counter that orders calls and removals.
  static std::uint64_t nextSequence() {
    static std::uint64_t sequence = 0;
    return ++sequence;
  }

  Registration() = default;
  explicit Registration(std::shared_ptr<State> state) : state_(std::move(state)) {}
  Registration(Registration&& other) noexcept = default;
  Registration& operator=(Registration&& other) noexcept {  // ends the previous registration
    if (this != &other) {
      end();
      state_ = std::move(other.state_);
    }
    return *this;
  }
  ~Registration() { end(); }

  // Keeps the state, so that a call in progress still notices if the listener is destroyed before it is reached.
  void remove() {
    if (*this) state_->removedAt = nextSequence();
  }
  explicit operator bool() const { return state_ && state_->removedAt == 0; }

 private:
  template <class... Args>
  friend class Callbacks;

  void end() {
    remove();
    if (state_) state_->alive = false;
  }
  std::shared_ptr<State> state_;
};

template <class... Args>
class Callbacks {
 public:
  using Function = std::function<void(Args...)>;

  Callbacks() = default;
  // Listeners stay with the list they subscribed to, so a copy starts empty.
  Callbacks(const Callbacks&) {}
  Callbacks& operator=(const Callbacks&) { return *this; }
  Callbacks(Callbacks&&) noexcept = default;
  Callbacks& operator=(Callbacks&&) noexcept = default;

  [[nodiscard]] Registration add(Function function) {
    auto state = std::make_shared<Registration::State>();
    insert(state, std::move(function));
    return Registration(std::move(state));
  }

  // For listeners that live as long as the list itself. They are destroyed with it.
  void addForever(Function function) {
    if (!forever_) forever_ = Registration(std::make_shared<Registration::State>());
    insert(forever_.state_, std::move(function));
  }

  // Removes all listeners, as Registration::remove() does.
  void clear() {
    if (!entries_) return;
    for (const Entry& entry : *entries_)
      if (entry.state != forever_.state_ && !isRemoved(entry))
        entry.state->removedAt = Registration::nextSequence();
    entries_.reset();
  }

  bool empty() const { return !entries_ || std::ranges::all_of(*entries_, isRemoved); }
  std::size_t size() const {
    return entries_ ? entries_->size() - static_cast<std::size_t>(std::ranges::count_if(*entries_, isRemoved)) : 0;
  }

  void operator()(Args... args) const {
    const std::shared_ptr<const Entries> snapshot = entries_;  // makes insert() copy the list
    if (!snapshot) return;
    const std::uint64_t begun = Registration::nextSequence();
    for (const Entry& entry : *snapshot) {
      const bool due = !isRemoved(entry) || entry.state->removedAt > begun;
      if (due && entry.state->alive) (*entry.function)(args...);
    }
  }

 private:
  struct Entry {
    std::shared_ptr<Registration::State> state;
    std::shared_ptr<const Function> function;  // shared between snapshots, because it may have mutable state
  };
  using Entries = std::vector<Entry>;

  static bool isRemoved(const Entry& entry) { return entry.state->removedAt != 0; }

  // Copies the list if a call is iterating over it. Removed entries are dropped here too, and are destroyed only
  // after the new list is in place, because the destructor of a captured value may use this list.
  void insert(std::shared_ptr<Registration::State> state, Function function) {
    assert(function);
    Entry added{std::move(state), std::make_shared<const Function>(std::move(function))};
    if (entries_.use_count() == 1 && std::ranges::none_of(*entries_, isRemoved)) {
      entries_->push_back(std::move(added));
      return;
    }
    auto changed = std::make_shared<Entries>();
    if (entries_) std::ranges::remove_copy_if(*entries_, std::back_inserter(*changed), isRemoved);
    changed->push_back(std::move(added));
    entries_.swap(changed);
  }

  std::shared_ptr<Entries> entries_;
  Registration forever_;  // shared by all addForever() listeners
};

}  // namespace engine
