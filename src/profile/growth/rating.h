// The power rating: the one number by which the screens show how strong a hero is.
#pragma once

#include <functional>

namespace game {

class Player;

// `attribute` returns the value of the attribute with that id.
int ratingOf(const std::function<float(int)>& attribute);

// Returns the rating of the profile's hero with this weapon, which may still be locked.
int GetPlayerPower(const Player& player, int weaponID);

}  // namespace game
