// Computes the hero's attributes from the hero level, the weapons and the talents. All heroes share one level. The
// class has no state of its own. Owned by the Player.
#pragma once

namespace game {

class Player;

class Heroes {
 public:
  explicit Heroes(const Player& player) : player_(player) {}

  // Returns the attribute with this id, or 0 if heroes don't have it. A `weaponID` of -1 means the weapon of the
  // current run.
  float GetAttribute(int attribute, int weaponID = -1) const;

 private:
  const Player& player_;
};

}  // namespace game
