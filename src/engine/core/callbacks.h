// The one kind of callback list. It calls in the order of adding, over the list as it stood when the
// call began: what is added meanwhile waits for the next call, and what is removed meanwhile is still
// called once. Only what was registered by somebody who no longer exists is skipped at once.
//
// add() answers a Registration that the listener keeps as a member: its destructor says "I am gone",
// remove() says "not next time". Either may outlive the list. Calling allocates nothing.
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
  // Shared with the list. `removedAt` is the moment of removal, 0 while listed.
  struct State {
    std::uint64_t removedAt = 0;
    bool alive = true;
  };
  // Counts up: calls and removals are put in order by it.
  static std::uint64_t nextMoment() {
    static std::uint64_t moment = 0;
    return ++moment;
  }

  Registration() = default;
  explicit Registration(std::shared_ptr<State> state) : state_(std::move(state)) {}
  Registration(Registration&& other) noexcept = default;
  Registration& operator=(Registration&& other) noexcept {  // the one that was here is gone
    if (this != &other) {
      end();
      state_ = std::move(other.state_);
    }
    return *this;
  }
  ~Registration() { end(); }

  // The state is kept: a call that runs now must still hear when the listener dies before its turn.
  void remove() {
    if (*this) state_->removedAt = nextMoment();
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
  // Listeners stay with the list that they asked: a copy begins without any.
  Callbacks(const Callbacks&) {}
  Callbacks& operator=(const Callbacks&) { return *this; }
  Callbacks(Callbacks&&) noexcept = default;
  Callbacks& operator=(Callbacks&&) noexcept = default;

  [[nodiscard]] Registration add(Function function) {
    auto state = std::make_shared<Registration::State>();
    insert(state, std::move(function));
    return Registration(std::move(state));
  }

  // For listeners that live as long as the list itself: they are gone when it is.
  void addForever(Function function) {
    if (!forever_) forever_ = Registration(std::make_shared<Registration::State>());
    insert(forever_.state_, std::move(function));
  }

  // Removes all, in the sense of Registration::remove().
  void clear() {
    if (!entries_) return;
    for (const Entry& entry : *entries_)
      if (entry.state != forever_.state_ && !isRemoved(entry)) entry.state->removedAt = Registration::nextMoment();
    entries_.reset();
  }

  bool empty() const { return !entries_ || std::ranges::all_of(*entries_, isRemoved); }

  void operator()(Args... args) const {
    const std::shared_ptr<const Entries> snapshot = entries_;  // holds off changes: see insert()
    if (!snapshot) return;
    const std::uint64_t begun = Registration::nextMoment();
    for (const Entry& entry : *snapshot) {
      const bool due = !isRemoved(entry) || entry.state->removedAt > begun;
      if (due && entry.state->alive) (*entry.function)(args...);
    }
  }

 private:
  struct Entry {
    std::shared_ptr<Registration::State> state;
    std::shared_ptr<const Function> function;  // shared by the copies of a list: it may keep count of something
  };
  using Entries = std::vector<Entry>;

  static bool isRemoved(const Entry& entry) { return entry.state->removedAt != 0; }

  // While a call walks the list, the change goes to a fresh one. Removed entries are dropped on the way, and
  // die only when the new list stands: what a function holds may use this list in its destructor.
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
  Registration forever_;  // of all those listeners together
};

}  // namespace engine
