// Opens one panel of those between the runs, on the profile of a player who has won nothing but the first battle,
// is halfway through the game, or has finished it. Further words are the paths of parts that a finger taps, one a
// second: "RogueCardHandBook,middle,Book/Tabs/Skills".
#pragma once

#include "app/scenes/test_scene.h"

namespace game {

std::unique_ptr<TestScene> openMenusScene(engine::Engine& engine, const TestSceneDef& def);

}  // namespace game
