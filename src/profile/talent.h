// What the player has learned for his weapons. Belongs to the Player.
//
// There are no talents yet: they add nothing to a hero.
#pragma once

namespace game {

class Talent {
 public:
  float GetTalentMod(int /*attribute*/, int /*weaponID*/) const { return 0; }
};

}  // namespace game
