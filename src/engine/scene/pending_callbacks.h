// The components whose lifecycle callbacks are about to run. Any callback may change the tree and trigger further
// callbacks, so the list is gathered before the first one runs. The lists of nested calls share one stack in the
// Scene, which avoids allocations. For object.cpp and template.cpp only.
#pragma once

#include "engine/scene/component.h"
#include "engine/scene/scene.h"

namespace engine {

class PendingCallbacks {
 public:
  explicit PendingCallbacks(Scene& scene) : stack_(scene.pending_), begin_(stack_.size()) {}
  ~PendingCallbacks() { stack_.resize(begin_); }
  PendingCallbacks(const PendingCallbacks&) = delete;
  PendingCallbacks& operator=(const PendingCallbacks&) = delete;

  void add(Component& component) { stack_.push_back(&component); }

  void addAll(const Object& top) {  // the whole subtree, parents first
    for (const auto& component : top.components_) stack_.push_back(component.get());
    for (const Object* child : top.children_) addAll(*child);
  }

  void create() {
    each([](Component& component) {
      if (component.object().isDestroyed()) return;
      component.life_ = Component::Life::InCreation;
      component.created();
    });
    // A second pass, so that no shown() runs before all created() calls are done.
    each([](Component& component) { component.life_ = Component::Life::Complete; });
    notifyActivity();
  }

  void notifyActivity() {
    each([](Component& component) { component.notifyActivity(); });
  }

  void end() {
    each([](Component& component) {
      if (component.life_ != Component::Life::Attached) component.destroyed();
    });
  }

 private:
  template <class Step>
  void each(Step step) {
    const std::size_t end = stack_.size();
    for (std::size_t i = begin_; i < end; ++i) step(*stack_[i]);
  }

  std::vector<Component*>& stack_;
  std::size_t begin_;
};

}  // namespace engine
