// Boots the real game on a profile in a temporary folder, and lets auto battle play one chapter. The report is one
// line of JSON. In a window, the chapter starts again after its end.
#pragma once

#include "app/scenes/test_scene.h"

namespace game {

std::unique_ptr<TestScene> openRunScene(engine::Engine& engine, const TestSceneDef& def);

}  // namespace game
