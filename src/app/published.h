// Keeps GameManager's pointers valid: each is set once its manager has been constructed, and is null again once
// the manager has been destroyed.
#pragma once

#include <utility>

namespace game {

// Sets a pointer to null when it is destroyed. Declare it just before the object that the pointer leads to.
template <class T>
class PointerReset {
 public:
  explicit PointerReset(T*& pointer) : pointer_(pointer) {}
  ~PointerReset() { pointer_ = nullptr; }
  PointerReset(const PointerReset&) = delete;
  PointerReset& operator=(const PointerReset&) = delete;

 private:
  T*& pointer_;
};

// A manager to which `pointer` leads for as long as it exists, its own destructor included.
template <class Manager>
class Published final : private PointerReset<Manager>, public Manager {
 public:
  template <class... Arguments>
  explicit Published(Manager*& pointer, Arguments&&... arguments)
      : PointerReset<Manager>(pointer), Manager(std::forward<Arguments>(arguments)...) {
    pointer = this;
  }
};

}  // namespace game
