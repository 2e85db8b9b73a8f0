// For the content check: what is wrong with the boxes of the actors, one line for each fault. Boxes must hang on
// bones that there are, and there must be some for every body and for every blow.
#pragma once

#include <string>
#include <vector>

#include "framework/tables/tables.h"

namespace game {

std::vector<std::string> checkColliders(engine::Assets& assets, const Tables& tables);

}  // namespace game
