// The hero whom the player plays, as strong as his level, his weapons and his talents make him. All heroes share
// one level. Nothing is kept here: the rows say it all. Belongs to the Player.
#pragma once

namespace game {

class Player;

class Heroes {
 public:
  explicit Heroes(const Player& player) : player_(player) {}

  // By the attribute's number, as tables name it; 0 for one that heroes don't have. With that weapon, or with the
  // run's one (-1).
  float GetAttribute(int attribute, int weaponID = -1) const;

 private:
  const Player& player_;
};

}  // namespace game
