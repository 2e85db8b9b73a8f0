// The three ways to draw an offer from the cards that may be offered. No offer holds a card twice, and an offer is
// shorter than `number` if the cards run out. All of them use the global random generator.
#pragma once

#include <span>
#include <vector>

namespace game {

class RogueCard;

// Draws engine cards only, all with the same chance. If there are no more than `number`, it returns them in order.
std::vector<RogueCard*> drawEngineOffer(std::span<RogueCard* const> pool, int number);

// Draws by weight. A card with the weight 0 is never drawn.
std::vector<RogueCard*> drawNormalOffer(std::span<RogueCard* const> pool, int number);

// Draws each card by weight from the best tier that still has one: purple or better, blue, green, white.
std::vector<RogueCard*> drawBossOffer(std::span<RogueCard* const> pool, int number);

}  // namespace game
