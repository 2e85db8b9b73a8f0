// Lets the lot choose a card from each offer that nobody answers.
#pragma once

namespace game {

class UIManager;

// A player who never casts takes a skill only if there is nothing else.
void chooseCardsByLot(UIManager& ui, bool takesSkills = true);

}  // namespace game
