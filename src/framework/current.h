// The base class of a singleton that lives as long as one game. The game constructs and destroys the object, and
// Instance() returns the one that currently exists, so a process can run several games one after the other.
// Instance() never creates an object.
#pragma once

#include <cassert>

namespace game {

template <class T>
class Current {
 public:
  static T& Instance() {
    assert(current_ && "no game is running, or it has not created this service yet");
    return static_cast<T&>(*current_);
  }
  static bool exists() { return current_ != nullptr; }

  Current(const Current&) = delete;
  Current& operator=(const Current&) = delete;

 protected:
  Current() {
    assert(!current_ && "the previous game was not destroyed");
    current_ = this;
  }
  ~Current() { current_ = nullptr; }

 private:
  static inline Current* current_ = nullptr;  // not a T yet when it is set, so Instance() casts
};

}  // namespace game
