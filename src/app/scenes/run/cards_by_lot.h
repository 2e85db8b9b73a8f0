// Lets the lot choose a card from each offer that nobody answers.
#pragma once

namespace game {

class UIManager;
struct RunDef;

// Does so for a player who is to play that way, and for one who never casts: he takes a skill only if there is
// nothing else.
void chooseCardsByLot(UIManager& ui, const RunDef& def);

}  // namespace game
