// How the card draw orders and judges an offer. `cards` are the offered cards in the order of their slots.
#pragma once

#include <span>
#include <vector>

namespace game {

struct RogueCardDisplay;

// Returns 0 to count - 1 in a random order. It takes `count` numbers from the global random generator.
std::vector<int> randomOrder(int count);

// Returns the slot that the automatic choice takes: by lot, one of those whose card has the Priority of the best
// card. The best has the highest Rank, then Quality, then Priority. `cards` must not be empty.
int automaticCandidate(std::span<const RogueCardDisplay> cards);

// Gold and Artifact cards are always worth taking. Of the other Build and Weapon cards, those of level 1 are, or
// those of the highest level if none has level 1.
bool isWorthTaking(const RogueCardDisplay& card, std::span<const RogueCardDisplay> cards);

}  // namespace game
