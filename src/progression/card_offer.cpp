#include "progression/card_offer.h"

#include <algorithm>
#include <iterator>

#include "engine/core/log.h"
#include "framework/util/random_utils.h"
#include "progression/rogue_card.h"

namespace game {
namespace {

constexpr char noCardWarning[] = "No valid card. ";

// Moves one of the candidates for which `mayDraw` holds into the offer, unless all their weights are 0.
template <class MayDraw>
void drawByWeight(std::vector<RogueCard*>& candidates, std::vector<RogueCard*>& offer, MayDraw mayDraw) {
  const auto weightOf = [&](const RogueCard* card) { return mayDraw(*card) ? card->Weight : 0; };
  int total = 0;
  for (const RogueCard* card : candidates) total += weightOf(card);
  if (total <= 0) return;

  auto drawn = candidates.begin();
  for (int rest = RandomUtils::GetRandom(1, total + 1); rest > weightOf(*drawn); ++drawn) rest -= weightOf(*drawn);
  offer.push_back(*drawn);
  candidates.erase(drawn);
}

RogueCardQuality tierOf(const RogueCard& card) { return std::min(card.Quality, RogueCardQuality::Purple); }

}  // namespace

std::vector<RogueCard*> drawEngineOffer(std::span<RogueCard* const> pool, int number) {
  std::vector<RogueCard*> candidates, offer;
  std::ranges::copy_if(pool, std::back_inserter(candidates), &RogueCard::EngineCard);
  if (number >= std::ssize(candidates)) return candidates;
  for (int i = 0; i < number; ++i) {
    const auto drawn = candidates.begin() + RandomUtils::GetRandom(0, static_cast<int>(candidates.size()));
    offer.push_back(*drawn);
    candidates.erase(drawn);
  }
  return offer;
}

std::vector<RogueCard*> drawNormalOffer(std::span<RogueCard* const> pool, int number) {
  std::vector<RogueCard*> candidates(pool.begin(), pool.end()), offer;
  for (int i = 0; i < number; ++i) {
    if (pool.empty()) engine::logWarning(noCardWarning);
    drawByWeight(candidates, offer, [](const RogueCard&) { return true; });
  }
  return offer;
}

std::vector<RogueCard*> drawBossOffer(std::span<RogueCard* const> pool, int number) {
  std::vector<RogueCard*> candidates(pool.begin(), pool.end()), offer;
  for (int i = 0; i < number; ++i) {
    if (candidates.empty()) engine::logWarning(noCardWarning);
    RogueCardQuality best = RogueCardQuality::White;
    for (const RogueCard* card : candidates) best = std::max(best, tierOf(*card));
    drawByWeight(candidates, offer, [best](const RogueCard& card) { return tierOf(card) == best; });
  }
  return offer;
}

}  // namespace game
