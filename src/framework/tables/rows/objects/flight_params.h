// Validates a flying object's flight parameters. Each flight type reads its own parameter list by index.
#pragma once

#include <string>

namespace game {

struct ResFlyingObject;

// Returns an error message if the row lacks a parameter for its flight type, or else an empty string.
std::string faultOfFlight(const ResFlyingObject& row);

}  // namespace game
