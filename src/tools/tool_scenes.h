// The scenes of the developer tools, for --scene. docs/tools.md says what each is for.
#pragma once

#include <span>

#include "app/scenes/test_scene.h"

namespace game {

std::span<const TestSceneKind> toolScenes();

}  // namespace game
