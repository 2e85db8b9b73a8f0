/*
 * Keeps an on/off flag in step with the state that the sibling button shows; a click flips both
 * through setOn().
 */
#include "ui/widgets/toggle.h"

#include "engine/data/fields.h"
#include "engine/scene/object.h"
#include "ui/widgets/base_button.h"

namespace game {

void Toggle::created() {
  auto* button = object().get<BaseButton>();
  if (!button) return;
  button->OnButtonUpEvent.addForever([this] {
    setOn(!isOn_);
    // Fired after setOn(), so listeners already read the new value. Code that calls setOn() itself
    // fires nothing.
    OnValueChanged();
  });
}

void Toggle::setOn(bool isOn) {
  isOn_ = isOn;
  if (auto* button = object().get<BaseButton>())
    button->setNowState(isOn ? ButtonStateType::Pressed : ButtonStateType::Normal);
}

const engine::Fields& Toggle::fields() {
  static const engine::Fields list = engine::Fields::of<Toggle>({
      {"OnValueChanged", &Toggle::OnValueChanged, "fired when a click has turned it on or off"},
  });
  return list;
}

}  // namespace game
