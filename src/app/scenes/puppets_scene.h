// Everybody in the glasshouse shows what he can do: each puppet plays all its movements one after the other, and
// each effect of a fight is seen in turn.
#pragma once

#include "app/scenes/test_scene.h"

namespace game {

std::unique_ptr<TestScene> openPuppetsScene(engine::Engine& engine);

// 25 puppets, and hits all the time: for measuring what a busy fight costs to draw.
std::unique_ptr<TestScene> openCrowdScene(engine::Engine& engine);

}  // namespace game
