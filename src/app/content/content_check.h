// Reads all built content as the game will, and lists every error at once: in tables, in templates and in what
// they refer to. It runs when the content is built, and an error fails the build.
#pragma once

#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

namespace engine {
class Engine;
}

namespace game {

// `more` are further bundles of templates, whose components the engine must know.
std::vector<std::string> checkContent(engine::Engine& engine, std::initializer_list<std::string_view> more = {});

}  // namespace game
