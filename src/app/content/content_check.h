// Reads all built content as the game will, and lists every error at once: in tables, in templates and in what
// they refer to. It runs when the content is built, and an error fails the build.
#pragma once

#include <string>
#include <vector>

namespace engine {
class Engine;
}

namespace game {

std::vector<std::string> checkContent(engine::Engine& engine);

}  // namespace game
