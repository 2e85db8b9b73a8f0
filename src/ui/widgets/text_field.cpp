#include "ui/widgets/text_field.h"

#include <algorithm>

#include "engine/canvas/canvas.h"
#include "engine/canvas/element.h"
#include "engine/canvas/text/label.h"
#include "engine/data/fields.h"
#include "engine/input/input.h"
#include "ui/ui_manager.h"

namespace game {

void TextField::setText(std::string_view text) {
  if (text_ == text) return;
  text_ = text;
  show();
  OnValueChanged();
}

bool TextField::pointerDown(const engine::Pointer&) {
  setTyping(true);
  return true;
}

void TextField::frame() {
  if (!isTyping_) return;
  using engine::Key;
  const engine::Input& input = UIManager::Instance().input();
  std::string text = text_;
  if (input.pressed(Key::Backspace) && !text.empty()) text.pop_back();
  for (const char character : input.typed())
    if (std::ssize(text) < longest && (accepted.empty() || accepted.find(character) != std::string::npos))
      text += character;
  setText(text);

  const bool isDone = input.pressed(Key::Enter) || input.pressed(Key::Escape);
  const bool isPressedElsewhere = std::ranges::any_of(input.events(), [this](const engine::InputEvent& event) {
    return event.kind == engine::InputEvent::Kind::PointerDown && !isOn(event.position);
  });
  if (isDone || isPressedElsewhere) setTyping(false);
}

bool TextField::isOn(engine::Vec2 pixel) const {
  const auto* element = object().get<engine::Element>();
  engine::Vec2 local;
  return element && UIManager::Instance().canvas().toLocal(*element, pixel, local) &&
         element->rect().contains(local);
}

void TextField::hidden() { setTyping(false); }

void TextField::setTyping(bool isTyping) {
  isTyping_ = isTyping;
  show();
}

void TextField::show() const {
  if (label) label->setText(isTyping_ ? text_ + "|" : text_);
}

const engine::Fields& TextField::fields() {
  using T = TextField;
  static const engine::Fields list = engine::Fields::of<T>({
      {"label", &T::label, "the label that shows the text"},
      {"accepted", &T::accepted, "the characters that may be typed; empty for all"},
      {"longest", &T::longest, "the number of characters that fit", {.min = 1}},
      {"OnValueChanged", &T::OnValueChanged, "fired when the text has changed"},
  });
  return list;
}

}  // namespace game
