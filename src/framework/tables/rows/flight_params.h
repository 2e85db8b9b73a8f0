// What the columns of a flying object's way must hold: each way reads a list of its own by place.
#pragma once

#include <string>

namespace game {

struct ResFlyingObject;

// What a row lacks to fly. Empty: nothing.
std::string faultOfFlight(const ResFlyingObject& row);

}  // namespace game
