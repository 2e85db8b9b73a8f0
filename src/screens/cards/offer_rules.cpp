#include "screens/cards/offer_rules.h"

#include <algorithm>
#include <limits>
#include <numeric>
#include <tuple>

#include "framework/util/random_utils.h"
#include "progression/rogue_card_display.h"

namespace game {
namespace {

int takeByLot(std::vector<int>& from) {
  const auto drawn = from.begin() + RandomUtils::GetRandom(0, static_cast<int>(from.size()));
  const int value = *drawn;
  from.erase(drawn);
  return value;
}

bool isPrecious(const RogueCardDisplay& card) { return card.Quality > RogueCardQuality::Purple; }

bool isPlainBuildCard(const RogueCardDisplay& card) {
  return (card.Type == ResCardType::Build || card.Type == ResCardType::Weapon) && !isPrecious(card);
}

}  // namespace

std::vector<int> randomOrder(int count) {
  std::vector<int> remaining(static_cast<std::size_t>(count)), order;
  std::iota(remaining.begin(), remaining.end(), 0);
  while (!remaining.empty()) order.push_back(takeByLot(remaining));
  return order;
}

int automaticCandidate(std::span<const RogueCardDisplay> cards) {
  const auto merit = [](const RogueCardDisplay& card) {
    return std::tuple(card.Rank, card.Quality, card.Priority);
  };
  const int priority = std::ranges::max_element(cards, {}, merit)->Priority;
  std::vector<int> finalists;
  for (std::size_t slot = 0; slot < cards.size(); ++slot)
    if (cards[slot].Priority == priority) finalists.push_back(static_cast<int>(slot));
  return takeByLot(finalists);
}

bool isWorthTaking(const RogueCardDisplay& card, std::span<const RogueCardDisplay> cards) {
  if (!isPlainBuildCard(card)) return isPrecious(card);
  const auto merit = [](const RogueCardDisplay& build) {
    return build.CurrentLevel == 1 ? std::numeric_limits<int>::max() : build.CurrentLevel;
  };
  return std::ranges::none_of(
      cards, [&](const RogueCardDisplay& other) { return isPlainBuildCard(other) && merit(other) > merit(card); });
}

}  // namespace game
