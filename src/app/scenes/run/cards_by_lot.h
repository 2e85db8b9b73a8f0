// Lets the lot choose a card from each offer that nobody answers.
#pragma once

namespace game {

class UIManager;

void chooseCardsByLot(UIManager& ui);

}  // namespace game
