// Returns the folder of the game's bundles, which lies beside the program, in its build folder or its
// installation.
#pragma once

#include <filesystem>

namespace game {

std::filesystem::path contentFolder();

}  // namespace game
