// Runs the program as the options ask: in a window, headless, or for a single screenshot.
#pragma once

#include <span>

#include "app/options.h"

namespace engine {
class Scene;
}

namespace game {

struct TestSceneKind;

// What the developer tools add, which lie above this layer.
struct Tools {
  std::span<const TestSceneKind> scenes{};
  void (*addDebugViews)(engine::Scene& scene) = nullptr;  // called in a game with debug switches
};

// Returns the exit code: 0 on success, 2 for an unknown scene, and 1 for any other
// failure. A failure is explained on stderr, and to a player in a message box as well.
int run(const Options& options, const Tools& tools = {});

}  // namespace game
