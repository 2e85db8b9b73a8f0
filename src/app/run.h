// Runs the program as the options ask: in a window, headless, or for a single screenshot.
#pragma once

#include "app/options.h"

namespace game {

// Returns the exit code: 0 on success, 1 if nothing could be shown, 2 for an unknown scene.
int run(const Options& options);

}  // namespace game
