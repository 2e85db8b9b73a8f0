// The first battle on a new profile, played by a newcomer who does what the tutorial says. --show 3,1 begins with
// that step, and waits there.
#pragma once

#include "app/scenes/test_scene.h"

namespace game {

std::unique_ptr<TestScene> openTutorialScene(engine::Engine& engine, const TestSceneDef& def);

}  // namespace game
