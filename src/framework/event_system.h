// The event bus, for subsystems that must not depend on each other. PostEvent() calls the listeners of the event
// type synchronously, in the order in which they were added. A listener must keep its Registration. See
// engine/core/callbacks.h for what happens when the list changes during a post.
//
//   bus.PostEvent(EventType::GOLD_CHANGE, {gold, change});
//   listener_ = bus.AddListener(EventType::GOLD_CHANGE, [this](EventArguments args) { show(args[0].number()); });
//
// Arguments are numbers or strings and are converted to text only on request, so posting builds no strings.
#pragma once

#include <array>
#include <functional>
#include <initializer_list>
#include <span>
#include <string>
#include <string_view>
#include <variant>

#include "engine/core/callbacks.h"
#include "framework/current.h"
#include "framework/event_type.h"

namespace game {

class EventArgument {
 public:
  EventArgument(int number) : value_(number) {}
  EventArgument(float number) : value_(number) {}
  EventArgument(std::string_view text) : value_(text) {}  // must outlive the PostEvent() call
  EventArgument(const std::string& text) : value_(std::string_view(text)) {}
  EventArgument(const char* text) : value_(std::string_view(text)) {}

  // These convert the posted value to the requested type. number() truncates a float, and a string that is not a
  // number converts to 0.
  int number() const;
  float floatValue() const;
  std::string text() const;

 private:
  std::variant<int, float, std::string_view> value_;
};
using EventArguments = std::span<const EventArgument>;

class EventSystem : public Current<EventSystem> {
 public:
  using Listener = std::function<void(EventArguments)>;

  [[nodiscard]] engine::Registration AddListener(EventType type, Listener listener);
  void PostEvent(EventType type, std::initializer_list<EventArgument> arguments = {});
  void RemoveAllListener(EventType type) { listeners_[static_cast<std::size_t>(type)].clear(); }
  std::size_t listenerCount() const;  // of all event types

 private:
  std::array<engine::Callbacks<EventArguments>, eventTypeCount> listeners_;
};

}  // namespace game
