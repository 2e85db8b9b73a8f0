// An event that a component fires, such as a button press. It has calls that the template binds ("on this event
// call operation X of component Y") and listeners that code adds at run time. The bound calls run first. Firing
// iterates over a snapshot, as Callbacks does.
//
// In a template:  "pressed": [{"call": "Frame/Title:Text.SetText", "text": "hello"}]
// The target is a path from the template's root, then the component's type and the operation's name.
#pragma once

#include <memory>
#include <vector>

#include "engine/core/callbacks.h"
#include "engine/scene/component_type.h"
#include "engine/scene/ref.h"

namespace engine {

struct BoundCall {
  Ref<Component> target;
  const Operation* operation = nullptr;
  CallValue value;
};

class Event {
 public:
  [[nodiscard]] Registration add(std::function<void()> listener) { return listeners_.add(std::move(listener)); }
  void addForever(std::function<void()> listener) { listeners_.addForever(std::move(listener)); }
  void bind(BoundCall call);
  void clearListeners() { listeners_.clear(); }  // the bound calls stay

  void operator()() const;

 private:
  friend struct EventField;
  // Null if there are no calls. It is replaced, never modified, so firing can keep a snapshot.
  std::shared_ptr<const std::vector<BoundCall>> calls_;
  Callbacks<> listeners_;
};

template <>
struct FieldKind<Event> {
  static const FieldType type;
};

}  // namespace engine
