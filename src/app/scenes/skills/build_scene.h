// One of the `builds` in a room that stays full of attacking monsters. Auto battle plays a hero who can't die and
// casts every skill as soon as it is ready. The scene never ends.
#pragma once

#include "app/scenes/test_scene.h"

namespace game {

// `def.show` names the build, or else lists skills as in the scene "skills". The room has 12 monsters, and those
// that die are replaced.
std::unique_ptr<TestScene> openBuildScene(engine::Engine& engine, const TestSceneDef& def);

// The same against 30 monsters that never die.
std::unique_ptr<TestScene> openCrowdedBuildScene(engine::Engine& engine, const TestSceneDef& def);

}  // namespace game
