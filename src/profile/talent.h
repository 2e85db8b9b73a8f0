// The weapon talents that the player has learned. Owned by the Player.
//
// No talents exist yet, so every modifier is 0.
#pragma once

namespace game {

class Talent {
 public:
  float GetTalentMod(int /*attribute*/, int /*weaponID*/) const { return 0; }
};

}  // namespace game
