// Reads the keys and the controller for the card draw. The digits select a card, left and right move the
// selection, and Enter, Space or the controller's A take the selected card.
#pragma once

#include <optional>

namespace engine {
class Input;
}

namespace game {

class CardKeys {
 public:
  struct Request {
    std::optional<int> select;
    bool confirms = false;
  };

  // Call this in every frame. A direction counts once, when it begins, so a player who is still walking when the
  // panel opens selects nothing. `selected` is -1 if none of the `count` cards is selected. `seconds` is how long
  // they have all been on the table: Enter, Space and A are ignored in the first moment.
  Request read(const engine::Input& input, int selected, int count, float seconds);

 private:
  int direction_ = 0;
};

}  // namespace game
