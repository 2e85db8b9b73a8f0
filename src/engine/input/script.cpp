#include "engine/input/script.h"

#include <fmt/format.h>

#include <algorithm>
#include <iterator>

#include "engine/core/log.h"
#include "engine/core/number_text.h"

namespace engine {
namespace {

using Kind = InputEvent::Kind;

constexpr std::string_view kindNames[] = {"key-down",    "key-up",    "press", "move",       "release",  "stick",
                                          "button-down", "button-up", "wheel", "right-down", "right-up", "text"};
constexpr std::string_view stickNames[] = {"left", "right"};

std::string toLine(const InputEvent& event) {
  const std::string_view kind = kindNames[static_cast<int>(event.kind)];
  const std::string position = toText(event.position.x) + " " + toText(event.position.y);
  switch (event.kind) {
    case Kind::KeyDown:
    case Kind::KeyUp:
      return fmt::format("{} {}", kind, nameOf(event.key));
    case Kind::PointerDown:
    case Kind::PointerMove:
    case Kind::PointerUp:
      return fmt::format("{} {} {}", kind, event.finger, position);
    case Kind::Stick:
      return fmt::format("{} {} {}", kind, stickNames[static_cast<int>(event.stick)], position);
    case Kind::ButtonDown:
    case Kind::ButtonUp:
      return fmt::format("{} {}", kind, event.button);
    case Kind::Wheel:
      return fmt::format("{} {}", kind, position);
    case Kind::RightDown:
    case Kind::RightUp:
      return std::string(kind);
    case Kind::Text:
      return fmt::format("{} {}", kind, static_cast<int>(event.character));
  }
  return {};
}

std::string_view cutAt(std::string_view& text, char end) {
  const std::size_t size = text.find(end);
  const std::string_view part = text.substr(0, size);
  text.remove_prefix(size == std::string_view::npos ? text.size() : size + 1);
  return part;
}

// Reads the words of a line in order. A missing or malformed word makes good() false.
class Words {
 public:
  explicit Words(std::string_view line) : rest_(line) {}

  std::string_view word() { return cutAt(rest_, ' '); }
  int number() { return need(parseInt(word())); }
  Vec2 position() {
    const float x = need(parseFloat(word()));
    return {x, need(parseFloat(word()))};
  }
  Key key() {
    const Key key = keyNamed(word());
    good_ &= key != Key::None;
    return key;
  }
  template <class Choice, std::size_t count>
  Choice choice(const std::string_view (&names)[count]) {
    const auto found = std::ranges::find(names, word());
    good_ &= found != std::end(names);
    return found == std::end(names) ? Choice{} : static_cast<Choice>(found - names);
  }
  bool isRest(std::string_view last) {
    if (rest_ != last) return false;
    rest_ = {};
    return true;
  }
  bool good() const { return good_ && rest_.empty(); }

 private:
  template <class T>
  T need(std::optional<T> value) {
    good_ &= value.has_value();
    return value.value_or(T{});
  }
  std::string_view rest_;
  bool good_ = true;
};

InputEvent readEvent(Words& words) {
  InputEvent event{.kind = words.choice<Kind>(kindNames)};
  switch (event.kind) {
    case Kind::KeyDown:
    case Kind::KeyUp:
      event.key = words.key();
      break;
    case Kind::PointerDown:
    case Kind::PointerMove:
    case Kind::PointerUp:
      event.finger = words.number();
      event.position = words.position();
      break;
    case Kind::Stick:
      event.stick = words.choice<Stick>(stickNames);
      event.position = words.position();
      break;
    case Kind::ButtonDown:
    case Kind::ButtonUp:
      event.button = words.number();
      break;
    case Kind::Wheel:
      event.position = words.position();
      break;
    case Kind::RightDown:
    case Kind::RightUp:
      break;
    case Kind::Text:
      event.character = static_cast<char>(words.number());
      break;
  }
  return event;
}

}  // namespace

InputScript& InputScript::press(Vec2 pixel, int finger) {
  return add({.kind = Kind::PointerDown, .finger = finger, .position = pixel});
}

InputScript& InputScript::move(Vec2 pixel, int finger) {
  return add({.kind = Kind::PointerMove, .finger = finger, .position = pixel});
}

InputScript& InputScript::release(int finger) {
  InputEvent event{.kind = Kind::PointerUp, .finger = finger};
  for (const Step& step : steps_) {
    const Kind kind = step.event.kind;
    const bool touches = kind == Kind::PointerDown || kind == Kind::PointerMove;
    if (touches && step.event.finger == finger) event.position = step.event.position;
  }
  return add(event);
}

InputScript& InputScript::keyDown(Key key) { return add({.kind = Kind::KeyDown, .key = key}); }
InputScript& InputScript::keyUp(Key key) { return add({.kind = Kind::KeyUp, .key = key}); }

InputScript& InputScript::type(std::string_view text) {
  for (const char character : text) add({.kind = Kind::Text, .character = character});
  return *this;
}

InputScript& InputScript::stick(Stick stick, Vec2 position) {
  return add({.kind = Kind::Stick, .position = position, .stick = stick});
}

InputScript& InputScript::add(const InputEvent& event) {
  written_ = std::max(written_, played_);
  length_ = std::max(length_, written_ + 1);
  steps_.push_back({written_, event});
  return *this;
}

InputScript& InputScript::wait(int frames) {
  written_ = std::max(written_, played_) + frames;
  length_ = std::max(length_, written_);
  return *this;
}

void InputScript::record(std::span<const InputEvent> events) {
  for (const InputEvent& event : events) add(event);
  wait();
}

void InputScript::play(Input& input) {
  for (; next_ < steps_.size() && steps_[next_].frame <= played_; ++next_) input.post(steps_[next_].event);
  ++played_;
}

std::string InputScript::toText() const {
  std::string text;
  for (const Step& step : steps_) text += fmt::format("{} {}\n", step.frame, toLine(step.event));
  return text + fmt::format("{} end\n", length_);
}

std::optional<InputScript> InputScript::fromText(std::string_view text, std::string_view file) {
  InputScript script;
  for (int number = 1; !text.empty(); ++number) {
    const std::string_view line = cutAt(text, '\n');
    Words words(line);
    const int frame = words.number();
    const bool ends = words.isRest("end");
    if (!ends) script.steps_.push_back({frame, readEvent(words)});

    const bool ascends = ends && !script.steps_.empty() ? frame > script.written_ : frame >= script.written_;
    if (!words.good() || !ascends) {
      logError("{}:{}: invalid line in the recording: {}", file, number, line);
      return std::nullopt;
    }
    script.written_ = script.length_ = frame;
    if (ends) return script;
  }
  logError("{}: the end of the recording is missing", file);
  return std::nullopt;
}

}  // namespace engine
