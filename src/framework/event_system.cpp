/*
 * Converts event arguments on request and passes posts on to the listeners. An argument holds one
 * of three types, and each getter visits it with one lambda per type. The event type's value is
 * the index of its listener list.
 */
#include "framework/event_system.h"

#include "engine/core/number_text.h"

namespace game {
namespace {

// Inherits the call operators of several lambdas, so that std::visit picks one by the type of the
// held value.
template <class... Readers>
struct Read : Readers... {
  using Readers::operator()...;
};
template <class... Readers>
Read(Readers...) -> Read<Readers...>;

}  // namespace

int EventArgument::number() const {
  return std::visit(Read{[](int number) { return number; }, [](float number) { return static_cast<int>(number); },
                         [](std::string_view text) { return engine::parseTruncatedInt(text).value_or(0); }},
                    value_);
}

float EventArgument::floatValue() const {
  return std::visit(
      Read{[](int number) { return static_cast<float>(number); }, [](float number) { return number; },
           [](std::string_view text) { return engine::parseFloat(text).value_or(0); }},
      value_);
}

std::string EventArgument::text() const {
  // The generic lambda serves int and float. The result owns its characters, so a listener may
  // keep it after the post.
  return std::visit(Read{[](auto number) { return engine::toText(number); },
                         [](std::string_view text) { return std::string(text); }},
                    value_);
}

engine::Registration EventSystem::AddListener(EventType type, Listener listener) {
  return listeners_[static_cast<std::size_t>(type)].add(std::move(listener));
}

void EventSystem::PostEvent(EventType type, std::initializer_list<EventArgument> arguments) {
  // The span refers to the caller's list, which ends with the post. A listener that needs an
  // argument later must copy its value out.
  listeners_[static_cast<std::size_t>(type)](EventArguments(arguments));
}

std::size_t EventSystem::listenerCount() const {
  std::size_t count = 0;
  for (const auto& ofType : listeners_) count += ofType.size();
  return count;
}

}  // namespace game
