// Where the game's bundles are: beside the program, or where it was built.
#pragma once

#include <filesystem>

namespace game {

std::filesystem::path contentFolder();

}  // namespace game
