// All tweens of one kind, one for each thing that was ever moved by it: two of a kind never fight over the same
// thing, and starting one again allocates nothing. What has ended waits for its next start, until its target is
// gone. Callbacks of a pass may start further ones; these join the same pass.
#pragma once

#include <algorithm>
#include <memory>
#include <vector>

#include "engine/core/progress.h"
#include "engine/scene/event.h"
#include "engine/scene/ref.h"

namespace game {

// How far the clocks went in this frame: game time stands still when the game does.
struct FrameTimes {
  float game = 0;
  float frame = 0;
};

// What every kind has; the others stand in the classes that derive from it.
struct BaseUpdateInput {
  bool Over = true;  // it has ended, or was never started
};

// An event of a component that is called when a tween ends, unless the component is gone by then.
struct OverEvent {
  engine::Ref<engine::Component> owner;
  const engine::Event* event = nullptr;
  void operator()() const {
    if (event && owner) (*event)();
  }
};

// The tween's own copy of a curve. Who starts a tween hands over a pointer, so that a new start fits into the room
// of the last copy.
class TweenCurve {
 public:
  void copy(const engine::Curve* from) {
    static const engine::Curve none;
    curve_ = from ? *from : none;
  }
  std::size_t keys() const { return curve_.keys().size(); }  // 0: there is none
  float at(float now, float duration) const { return engine::alongCurve(curve_, now, duration); }

 private:
  engine::Curve curve_;
};

template <class Input>
class TweenList {
 public:
  Input* find(const engine::ObjectRef& target) const {
    const auto found = std::ranges::find(entries_, target, [](const auto& entry) { return entry->target; });
    return found == entries_.end() ? nullptr : &(*found)->input;
  }

  Input& of(const engine::ObjectRef& target) {
    if (Input* known = find(target)) return *known;
    entries_.push_back(std::make_unique<Entry>(Entry{target, {}}));
    return entries_.back()->input;
  }

  void Update(const FrameTimes& times) {
    for (std::size_t i = 0; i < entries_.size(); ++i) {
      Entry& entry = *entries_[i];
      if (!entry.input.Over && entry.target) entry.input.Update(times);
    }
    std::erase_if(entries_, [](const auto& entry) { return !entry->target; });
  }

  std::size_t size() const { return entries_.size(); }

 private:
  struct Entry {
    engine::ObjectRef target;
    Input input;
  };
  std::vector<std::unique_ptr<Entry>> entries_;  // each stays in its place while others come
};

}  // namespace game
