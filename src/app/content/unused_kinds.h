// Lists the kinds of effects, buffs, motions and the like that the game implements and no content uses. These are
// no faults: the build prints them as notes, so that an author sees what else there is.
#pragma once

#include <string>
#include <vector>

namespace engine {
class Engine;
}

namespace game {

std::vector<std::string> unusedKinds(engine::Engine& engine);

}  // namespace game
