// Registers all buff types. app/ calls addBuffKinds() when it creates a game. docs/recipes.md shows how to add a
// buff.
#pragma once

namespace game {

class BuffFactory;

void addBuffKinds(BuffFactory& factory);

}  // namespace game
