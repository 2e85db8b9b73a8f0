// Opens the panel ResourceAD, which offers a resource for watching an advertisement.
#pragma once

namespace game {

enum class PlayerResourceType { Gold = 0, EvolutionEmblem = 2, Power = 3 };

inline constexpr int offeredResourceKey = 0;  // in `enums` of the panel's UITempData: the PlayerResourceType

// Shows a tip instead if no views of that kind are left today.
void offerResource(PlayerResourceType type, int viewsLeft);

}  // namespace game
