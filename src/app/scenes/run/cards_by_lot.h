// Scripted players who let the lot choose a card from each offer.
#pragma once

namespace game {

class UIManager;
struct RunDef;

// Does nothing unless `def` asks for cards by lot, or for a player who never casts. The latter takes a skill only
// if there is nothing else.
void chooseCardsByLot(UIManager& ui, const RunDef& def);

}  // namespace game
