// The services of the running game, reached by name from everywhere above. A game's context builds one of each
// and tears it down; Instance() answers the one that stands now, so that tests can run several games one after
// the other in a process. Nothing is created by asking.
#pragma once

#include <cassert>

namespace game {

template <class T>
class Current {
 public:
  static T& Instance() {
    assert(current_ && "no game is running, or it has not built this service yet");
    return static_cast<T&>(*current_);
  }
  static bool exists() { return current_ != nullptr; }

  Current(const Current&) = delete;
  Current& operator=(const Current&) = delete;

 protected:
  Current() {
    assert(!current_ && "the game before this one was not torn down");
    current_ = this;
  }
  ~Current() { current_ = nullptr; }

 private:
  static inline Current* current_ = nullptr;  // a T only when its constructor runs, so the cast waits
};

}  // namespace game
