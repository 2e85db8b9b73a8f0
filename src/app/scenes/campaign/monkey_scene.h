// The real game, at which somebody taps, drags and presses keys at random. Headless it goes on until --frames ends
// it.
#pragma once

#include "app/scenes/test_scene.h"

namespace game {

std::unique_ptr<TestScene> openMonkeyScene(engine::Engine& engine, const TestSceneDef& def);

}  // namespace game
