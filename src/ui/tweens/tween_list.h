// Holds all tweens of one kind, one per target. Two tweens of a kind therefore never compete for a target, and a
// restart doesn't allocate. A finished tween is kept for reuse until its target is destroyed. Tweens that a
// callback starts during an update run in that same update.
#pragma once

#include <algorithm>
#include <memory>
#include <vector>

#include "engine/core/progress.h"
#include "engine/scene/event.h"
#include "engine/scene/ref.h"

namespace game {

// The delta times of this frame. Game time is 0 while the game is paused.
struct FrameTimes {
  float game = 0;
  float frame = 0;
};

// The base of all tweens.
struct BaseUpdateInput {
  bool Over = true;  // it has finished or was never started
};

// A component's event that fires when a tween finishes, unless the component has been destroyed.
struct OverEvent {
  engine::Ref<engine::Component> owner;
  const engine::Event* event = nullptr;
  void operator()() const {
    if (event && owner) (*event)();
  }
};

// A tween's own copy of a curve. Callers pass a pointer, so that a restart reuses the memory of the previous copy.
class TweenCurve {
 public:
  void copy(const engine::Curve* from) {
    static const engine::Curve none;
    curve_ = from ? *from : none;
  }
  std::size_t keys() const { return curve_.keys().size(); }  // 0 if there is no curve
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
  std::vector<std::unique_ptr<Entry>> entries_;  // addresses stay stable while entries are added
};

}  // namespace game
