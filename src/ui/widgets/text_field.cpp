/*
 * Edits a line of text with the characters that the input reports for a frame. A press starts
 * typing, frame() then applies the characters and decides whether typing ends, and the label is
 * rewritten whenever the text or the typing state changes. Typing starts and ends through
 * setTyping() alone, which keeps beginTyping() and endTyping() paired.
 */
#include "ui/widgets/text_field.h"

#include <algorithm>

#include "engine/canvas/canvas.h"
#include "engine/canvas/element.h"
#include "engine/canvas/text/label.h"
#include "engine/data/fields.h"
#include "engine/input/input.h"
#include "engine/scene/ref_field.h"
#include "ui/ui_manager.h"

namespace game {

void TextField::setText(std::string_view text) {
  // frame() calls this in every frame while typing, so equal text must return here or
  // OnValueChanged would fire each time.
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
  using engine::Input;
  const Input& input = UIManager::Instance().input();
  // The characters change a copy, so several in one frame fire OnValueChanged at most once. With
  // longest 4, "123" and the typed "45" give "1234".
  std::string text = text_;
  bool isDone = false;
  for (const char character : input.typed()) {
    const bool isText = character >= ' ' && (accepted.empty() || accepted.find(character) != std::string::npos);
    if (isText && std::ssize(text) < longest) text += character;
    if (character == Input::backspace && !text.empty()) text.pop_back();
    if (character == Input::enter || character == Input::escape) isDone = true;
  }
  setText(text);

  const bool isPressedElsewhere = std::ranges::any_of(input.events(), [this](const engine::InputEvent& event) {
    return event.kind == engine::InputEvent::Kind::PointerDown && !isOn(event.position);
  });
  // The text was stored before this, so what was typed in the same frame as Enter is kept.
  if (isDone || isPressedElsewhere) setTyping(false);
}

// Without an Element no press counts as on the field, so any press ends the typing.
bool TextField::isOn(engine::Vec2 pixel) const {
  const auto* element = object().get<engine::Element>();
  engine::Vec2 local;
  return element && UIManager::Instance().canvas().toLocal(*element, pixel, local) &&
         element->rect().contains(local);
}

// A hidden field must not hold on to the keys; if it wasn't typing, setTyping() returns early.
void TextField::hidden() { setTyping(false); }

void TextField::setTyping(bool isTyping) {
  if (isTyping == isTyping_) return;
  isTyping_ = isTyping;
  engine::Input& input = UIManager::Instance().input();
  isTyping ? input.beginTyping() : input.endTyping();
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
