// Returns the folder of the game's bundles: beside the program, or in its build folder.
#pragma once

#include <filesystem>

namespace game {

std::filesystem::path contentFolder();

}  // namespace game
