/*
 * Turns a key, a controller button or a flick of the stick into the up event of the BaseButton on
 * the same object. A frame first adds to the age, then asks for the role's input, and last checks
 * the age, what lies in front and the button's state.
 */
#include "screens/ending/button_shortcut.h"

#include <utility>

#include "engine/canvas/canvas.h"
#include "engine/data/fields.h"
#include "engine/input/input.h"
#include "engine/scene/scene.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"

namespace game {

void ButtonShortcut::frame() { Update(scene().frameTime()); }

void ButtonShortcut::Update(float frameTime) {
  age_ += frameTime;
  if (!isOn || !isPressed()) return;
  // Judged before the age is reset below, or a button that ignores rows would find all its presses
  // hasty.
  const bool isHasty = age_ < deafTime;
  // A hasty press restarts the wait too: presses at 0.6, 0.9 and 1.5 seconds click at 0.6 and 1.5.
  if (ignoresRows) age_ = 0;
  if (isHasty || !isInFront()) return;
  const auto* button = object().get<BaseButton>();
  if (button && button->nowState() != ButtonStateType::Disabled) button->OnButtonUpEvent();
}

bool ButtonShortcut::isPressed() {
  using engine::Key;
  constexpr int a = 0, b = 1;
  const engine::Input& input = UIManager::Instance().input();
  if (role == ShortcutRole::Previous) return isFlicked(-1);
  if (role == ShortcutRole::Next) return isFlicked(1);
  const bool cancels = input.pressed(Key::Escape) || input.buttonPressed(b);
  const bool confirms = input.pressed(Key::Enter) || input.pressed(Key::Space) || input.buttonPressed(a);
  return (cancels && role != ShortcutRole::Confirm) || (confirms && role != ShortcutRole::Cancel);
}

bool ButtonShortcut::isFlicked(float direction) {
  const engine::Input& input = UIManager::Instance().input();
  const float axis = input.horizontal() + input.stick(engine::Stick::Left).x;
  // The direction is -1 or 1, so a push to the left becomes positive for Previous.
  const bool isHeld = axis * direction >= engine::Input::flickReach;
  // Stores the new state and compares it with the old one, so holding the direction doesn't repeat
  // the click.
  return std::exchange(isHeld_, isHeld) != isHeld && isHeld;
}

bool ButtonShortcut::isInFront() {
  engine::Canvas& canvas = UIManager::Instance().canvas();
  const auto* element = object().get<engine::Element>();
  engine::Vec2 pixel;
  if (!element || !canvas.toPixel(*element, element->rect().center(), pixel)) return false;
  canvas.hits(pixel, hits_);
  // A hit on a child of the button counts as well, because the search goes up through the parents.
  return !hits_.empty() && hits_.front().object->getInParents<ButtonShortcut>() == this;
}

const engine::Fields& ButtonShortcut::fields() {
  static const engine::Fields list = engine::Fields::of<ButtonShortcut>({
      {"role", &ButtonShortcut::role,
       "Confirm: Enter, Space or A; Cancel: Escape or B; Any: all of these; Previous, Next: arrows or the left "
       "stick"},
      {"ignoresRows", &ButtonShortcut::ignoresRows,
       "a press within half a second of another doesn't click the button"},
  });
  return list;
}

}  // namespace game
