// The one kind of callback list. It calls in the order of adding, over the list as it stood when the
// call began: what is added meanwhile waits for the next call, and what is removed meanwhile is still
// called once. Only what was registered by somebody who no longer exists is skipped at once.
//
// add() answers a Registration that the listener keeps as a member: its destructor says "I am gone",
// remove() says "not next time". Either may outlive the list. Calling allocates nothing.
#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

namespace engine {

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
  Registration& operator=(Registration&& other) noexcept {
    if (this != &other) {
      end();
      state_ = std::move(other.state_);
    }
    return *this;
  }
  ~Registration() { end(); }

  void remove() {
    if (state_ && state_->removedAt == 0) state_->removedAt = nextMoment();
    state_.reset();
  }
  explicit operator bool() const { return state_ && state_->removedAt == 0; }

 private:
  void end() {
    if (state_) state_->alive = false;
    remove();
  }
  std::shared_ptr<State> state_;
};

template <class... Args>
class Callbacks {
 public:
  using Function = std::function<void(Args...)>;

  [[nodiscard]] Registration add(Function function) {
    auto state = std::make_shared<Registration::State>();
    entries().push_back({state, std::move(function)});
    return Registration(state);
  }

  // For listeners that live as long as the list itself.
  void addForever(Function function) {
    entries().push_back({std::make_shared<Registration::State>(), std::move(function)});
  }

  void clear() {
    if (entries_) entries() = {};
  }

  bool empty() const {
    if (entries_)
      for (const Entry& entry : *entries_)
        if (entry.state->removedAt == 0) return false;
    return true;
  }

  void operator()(Args... args) const {
    const std::shared_ptr<Entries> snapshot = entries_;  // holds off changes: see entries()
    if (!snapshot) return;
    const std::uint64_t begun = Registration::nextMoment();
    for (const Entry& entry : *snapshot) {
      const bool due = entry.state->removedAt == 0 || entry.state->removedAt > begun;
      if (due && entry.state->alive) entry.function(args...);
    }
  }

 private:
  struct Entry {
    std::shared_ptr<Registration::State> state;
    Function function;
  };
  using Entries = std::vector<Entry>;

  // The list for changing. While a call walks it, the change goes to a fresh copy; otherwise the place is
  // used to drop what was removed.
  Entries& entries() {
    if (!entries_) entries_ = std::make_shared<Entries>();
    if (entries_.use_count() > 1) entries_ = std::make_shared<Entries>(*entries_);
    std::erase_if(*entries_, [](const Entry& entry) { return entry.state->removedAt != 0; });
    return *entries_;
  }

  std::shared_ptr<Entries> entries_;
};

}  // namespace engine
