// The components whose moments are to run now. Any moment may change the tree and lead to further ones, so a list
// is gathered before the first of them runs. The lists of nested calls lie on top of each other in one stack that
// the scene keeps: none of it allocates. For object.cpp and template.cpp only.
#pragma once

#include "engine/scene/scene.h"

namespace engine {

class PendingCallbacks {
 public:
  explicit PendingCallbacks(Scene& scene) : stack_(scene.due_), begin_(stack_.size()) {}
  ~PendingCallbacks() { stack_.resize(begin_); }
  PendingCallbacks(const PendingCallbacks&) = delete;
  PendingCallbacks& operator=(const PendingCallbacks&) = delete;

  void add(Component& component) { stack_.push_back(&component); }

  void addAll(const Object& top) {  // from there down, parents first
    for (const auto& component : top.components_) stack_.push_back(component.get());
    for (const Object* child : top.children_) addAll(*child);
  }

  void create() {
    each([](Component& component) {
      if (component.object().isDestroyed()) return;
      component.life_ = Component::Life::InCreation;
      component.created();
    });
    // Only now: nobody is shown before all were created.
    each([](Component& component) { component.life_ = Component::Life::Complete; });
    settle();
  }

  void settle() {
    each([](Component& component) { component.settle(); });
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
