#pragma once

#include <string>

namespace game {

std::string heroNameOf(int weaponID);  // "" if the weapon has no hero

}  // namespace game
