// Runs the program as the options ask: with a window, without one, or for a single picture.
#pragma once

#include "app/options.h"

namespace game {

// The exit code: 0 when all went well, 1 when nothing could be shown.
int run(const Options& options);

}  // namespace game
