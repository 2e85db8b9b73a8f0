// Compares every file of the bundles with the checksum that content/build.py has recorded for it, so that a
// damaged installation is reported at the start, and not as a black window or in the middle of a run.
#pragma once

#include <filesystem>

namespace game {

// Throws a std::runtime_error with a message for the player that names the first missing or damaged file. Call it
// before the engine exists, as it opens the bundles itself.
void verifyContent(const std::filesystem::path& folder);

}  // namespace game
