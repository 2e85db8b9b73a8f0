// Lists what the game implements and no content uses: kinds of effects, buffs, motions and the like, and columns
// of tables. These are no faults, so `check_content FOLDER --unused` prints them only when an author asks what
// else there is.
#pragma once

#include <string>
#include <vector>

namespace engine {
class Engine;
}

namespace game {

std::vector<std::string> unusedKinds(engine::Engine& engine);

}  // namespace game
