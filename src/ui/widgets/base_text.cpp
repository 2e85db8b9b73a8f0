/*
 * Adds localised text, palette colours and pointer events to a Label. On creation it passes its
 * touch setting to the label and, if it wants a localised text or font, registers with UITexts.
 * Presses and releases fire the events first and then the configured actions, while drags are
 * reported to listeners and handed on to the list around the text. The hit tests share one helper
 * that turns a screen position into the label's own coordinates.
 */
#include "ui/widgets/base_text.h"

#include "engine/canvas/canvas.h"
#include "presentation/audio_manager.h"
#include "ui/ui_manager.h"
#include "ui/ui_texts.h"

namespace game {

void BaseTextEvent::Invoke() const {
  if (action == BaseTextActionEnum::PlaySound) AudioManager::Instance().PlaySound(args.StringArgs1);
}

void BaseText::created() {
  // Copied once. Setting ReceiveRay later changes what pointerDown answers, but not the label's
  // own flag.
  label().touchable = ReceiveRay;
  // A text that needs neither stays unregistered, so its label keeps what the template or code
  // sets.
  if ((readText || readFont) && UITexts::exists()) UITexts::Instance().AddBaseText(*this);
}

// Takes the sibling Label, or adds one if there is none, so it can return a reference without a
// null case. The pointer is kept, so the Label must not be removed while this component is in use.
engine::Label& BaseText::label() const {
  if (!label_) label_ = object().get<engine::Label>();
  if (!label_) label_ = &object().add<engine::Label>();
  return *label_;
}

void BaseText::SetColor(int index) {
  if (index >= 0 && index < static_cast<int>(ColorList.size()))
    label().setColor(ColorList[static_cast<std::size_t>(index)]);
}

void BaseText::PlaySound(std::string_view name) { AudioManager::Instance().PlaySound(name); }

// --- pointer events

bool BaseText::pointerDown(const engine::Pointer&) {
  // Refuses the press before anything fires, so neither listeners nor actions run.
  if (!ReceiveRay) return false;
  OnButtonDownEvent();
  for (const BaseTextEvent& event : buttonDownEventlist) event.Invoke();
  return true;
}

// Unlike pointerDown, this doesn't look at ReceiveRay, so a release is still reported if the flag
// was cleared during the press.
void BaseText::pointerUp(const engine::Pointer& pointer) {
  OnButtonUpEvent();
  PointUpEvent(pointer);
  for (const BaseTextEvent& event : buttonUpEventlist) event.Invoke();
}

void BaseText::beginDrag(const engine::Pointer& pointer) {
  OnBeginDragEvent(pointer);
  // The list needs the start of the drag before drag() and end() are passed on; pointerLost() ends
  // it when no endDrag comes.
  list_.begin(object(), pointer);
}

void BaseText::drag(const engine::Pointer& pointer) {
  OnDragEvent(pointer);
  list_.drag(pointer);
}

void BaseText::endDrag(const engine::Pointer& pointer) {
  OnEndDragEvent(pointer);
  list_.end(pointer);
}

// --- hit testing

int BaseText::find(const engine::Pointer& pointer, int (engine::Label::*at)(engine::Vec2) const) const {
  // `at` selects which Label query runs on the converted position. Without an element, or when the
  // position can't be converted, the result is -1, the same as for no hit.
  const auto* element = object().get<engine::Element>();
  engine::Vec2 local;
  const bool isOnCanvas = element && UIManager::Instance().canvas().toLocal(*element, pointer.position, local);
  return isOnCanvas ? (label().*at)(local) : -1;
}

int BaseText::GetClickLinkIndex(const engine::Pointer& pointer) const {
  return find(pointer, &engine::Label::linkAt);
}

int BaseText::GetClickCharIndex(const engine::Pointer& pointer) const {
  return find(pointer, &engine::Label::characterAt);
}

int BaseText::GetClickLinkNearCharIndex(const engine::Pointer& pointer) const {
  return find(pointer, &engine::Label::nearestCharacter);
}

// --- fields and operations

const engine::Fields& BaseText::fields() {
  static const engine::Fields list = engine::Fields::of<BaseText>({
      {"ID", &BaseText::ID, "the id of its localised text", {.refersTo = "ResUIText"}},
      {"readText", &BaseText::readText, "it shows the text of its ID, in the player's language"},
      {"prefixStr", &BaseText::prefixStr, "added before the localised text"},
      {"suffixStr", &BaseText::suffixStr, "added after the localised text"},
      {"FontType", &BaseText::FontType, "the text's role, which selects a font in each language"},
      {"readFont", &BaseText::readFont, "it uses the font of its FontType"},
      {"ColorList", &BaseText::ColorList, "the colours that SetColor chooses from"},
      {"ReceiveRay", &BaseText::ReceiveRay, "it receives pointer events"},
      {"OnButtonDownEvent", &BaseText::OnButtonDownEvent, "fired when it is pressed"},
      {"OnButtonUpEvent", &BaseText::OnButtonUpEvent, "fired when the pointer is released, anywhere"},
      {"buttonDownEventlist", &BaseText::buttonDownEventlist, "the actions that run on a press"},
      {"buttonUpEventlist", &BaseText::buttonUpEventlist, "the actions that run on a release"},
  });
  return list;
}

std::span<const engine::Operation> BaseText::operations() {
  static constexpr engine::Operation list[] = {{"SetColor", engine::call<&BaseText::SetColor>},
                                               {"PlaySound", engine::call<&BaseText::PlaySound>, "ResAudio"}};
  return list;
}

}  // namespace game
