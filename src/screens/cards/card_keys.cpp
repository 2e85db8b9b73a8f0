/*
 * Turns one frame of input into at most one request, trying directions first, then digits, then
 * the confirming keys.
 */
#include "screens/cards/card_keys.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/input/input.h"
#include "screens/ending/button_shortcut.h"

namespace game {

CardKeys::Request CardKeys::read(const engine::Input& input, int selected, int count, float seconds) {
  using engine::Key;
  constexpr int buttonA = 0, digits = 9;

  const float axis = input.horizontal() + input.stick(engine::Stick::Left).x;
  const int direction = std::abs(axis) < engine::Input::flickReach ? 0 : axis < 0 ? -1 : 1;
  // The direction is stored even while there are no cards, so one that is held from before isn't
  // taken as new later.
  const bool moves = std::exchange(direction_, direction) != direction && direction != 0;
  if (count == 0) return {};

  // With nothing selected, left starts at the first card and right at the last.
  if (moves && selected < 0) return {.select = direction < 0 ? 0 : count - 1};
  if (moves) return {.select = std::clamp(selected + direction, 0, count - 1)};
  for (int slot = 0; slot < std::min(count, digits); ++slot)
    if (input.pressed(static_cast<Key>(static_cast<int>(Key::Digit1) + slot))) return {.select = slot};

  if (seconds < ButtonShortcut::deafTime) return {};
  if (!input.pressed(Key::Enter) && !input.pressed(Key::Space) && !input.buttonPressed(buttonA)) return {};
  // The first press only selects the middle card, slot 1 of 3; another press confirms it.
  if (selected < 0) return {.select = count / 2};
  return {.select = std::nullopt, .confirms = true};
}

}  // namespace game
