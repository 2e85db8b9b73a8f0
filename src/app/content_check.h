// Looks through all built content as the game will read it and lists everything that is wrong at once: tables,
// templates, and what they name. It runs when the content is made and fails the build.
#pragma once

#include <string>
#include <vector>

namespace engine {
class Engine;
}

namespace game {

std::vector<std::string> checkContent(engine::Engine& engine);

}  // namespace game
