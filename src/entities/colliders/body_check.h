// For the content check: what is wrong with the bodies of the actors, one line for each fault. There must be boxes
// for every body and for every blow; and the puppet must have every bone that a box hangs on, every look that a
// weak point leaves, every animation that an actor plays and every part that his effects hang on.
#pragma once

#include <string>
#include <vector>

#include "engine/scene/templates.h"
#include "framework/tables/tables.h"

namespace game {

std::vector<std::string> checkBodies(engine::Assets& assets, engine::Templates& templates, const Tables& tables);

}  // namespace game
