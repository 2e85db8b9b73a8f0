// Opens the panel ResourceAD, which offers a resource for watching an advertisement.
#pragma once

namespace game {

enum class PlayerResourceType { Gold = 0, EvolutionEmblem = 2, Power = 3 };

// The panel's UITempData holds the offer under these keys of `enums`.
inline constexpr int offeredResourceKey = 0;  // the PlayerResourceType
inline constexpr int isFreeOfferKey = 1;      // 0 or 1

struct ResourceOffer {
  PlayerResourceType type{};
  int viewsLeft = 0;     // today, of this kind
  int noViewsText = 46;  // the UI text of the tip that is shown instead if there are none
  bool isFree = true;    // the title names the resource, and not what the player lacks
};
void offerResource(const ResourceOffer& offer);

}  // namespace game
