// Subsystems that must not know each other talk through this bus: a post calls the listeners of its type at once,
// in the order in which they were added, on the poster's stack. Listeners keep the Registration (see
// engine/core/callbacks.h for who is called when the list changes meanwhile).
//
//   bus.PostEvent(EventType::GOLD_CHANGE, {gold, change});
//   listener_ = bus.AddListener(EventType::GOLD_CHANGE, [this](EventArguments args) { show(args[0].number()); });
//
// Arguments are numbers or texts and become text only when somebody asks, so posting in a fight builds none.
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
  EventArgument(std::string_view text) : value_(text) {}  // must outlive the post
  EventArgument(const std::string& text) : value_(std::string_view(text)) {}
  EventArgument(const char* text) : value_(std::string_view(text)) {}

  // Whatever was posted, read as what is asked for: a fraction loses its decimals, and a text that is no such
  // number reads as 0.
  int number() const;
  float fraction() const;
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

 private:
  std::array<engine::Callbacks<EventArguments>, eventTypeCount> listeners_;
};

}  // namespace game
