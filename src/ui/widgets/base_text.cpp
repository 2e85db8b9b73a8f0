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
  label().touchable = ReceiveRay;
  if ((readText || readFont) && UITexts::exists()) UITexts::Instance().AddBaseText(*this);
}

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

// --- touches

bool BaseText::pointerDown(const engine::Pointer&) {
  if (!ReceiveRay) return false;
  OnButtonDownEvent();
  for (const BaseTextEvent& event : buttonDownEventlist) event.Invoke();
  return true;
}

void BaseText::pointerUp(const engine::Pointer& pointer) {
  OnButtonUpEvent();
  PointUpEvent(pointer);
  for (const BaseTextEvent& event : buttonUpEventlist) event.Invoke();
}

void BaseText::beginDrag(const engine::Pointer& pointer) {
  OnBeginDragEvent(pointer);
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

// --- what lies under a pointer

int BaseText::find(const engine::Pointer& pointer, int (engine::Label::*at)(engine::Vec2) const) const {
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

// --- templates

const engine::Fields& BaseText::fields() {
  static const engine::Fields list = engine::Fields::of<BaseText>({
      {"ID", &BaseText::ID, "of its text", {.refersTo = "ResUIText"}},
      {"readText", &BaseText::readText, "it shows the text of its ID, in the player's language"},
      {"prefixStr", &BaseText::prefixStr, "stands before that"},
      {"suffixStr", &BaseText::suffixStr, "stands behind it"},
      {"FontType", &BaseText::FontType, "its role, which has a font in each language"},
      {"readFont", &BaseText::readFont, "it takes the font of its role"},
      {"ColorList", &BaseText::ColorList, "what SetColor chooses from"},
      {"ReceiveRay", &BaseText::ReceiveRay, "it can be touched"},
      {"OnButtonDownEvent", &BaseText::OnButtonDownEvent, "a finger goes down on it"},
      {"OnButtonUpEvent", &BaseText::OnButtonUpEvent, "the finger lifts, wherever"},
      {"buttonDownEventlist", &BaseText::buttonDownEventlist, "what it does on a press"},
      {"buttonUpEventlist", &BaseText::buttonUpEventlist, "what it does on a release"},
  });
  return list;
}

std::span<const engine::Operation> BaseText::operations() {
  static constexpr engine::Operation list[] = {{"SetColor", engine::call<&BaseText::SetColor>},
                                               {"PlaySound", engine::call<&BaseText::PlaySound>, "ResAudio"}};
  return list;
}

}  // namespace game
