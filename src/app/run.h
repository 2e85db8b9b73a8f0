// Runs the program as the options ask: in a window, headless, or for a single screenshot.
#pragma once

#include <span>

#include "app/options.h"

namespace game {

struct TestSceneKind;

// `tools` are further scenes. Returns the exit code: 0 on success, 2 for an unknown scene, and 1 for any other
// failure. A failure is explained on stderr, and to a player in a message box as well.
int run(const Options& options, std::span<const TestSceneKind> tools = {});

}  // namespace game
