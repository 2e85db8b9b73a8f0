// Boots the real game, then runs nine waves of monsters in one room. Auto battle plays while there is no keyboard
// or controller input. The scene uses its own profile, in a temporary folder.
#pragma once

#include "app/scenes/test_scene.h"

namespace game {

std::unique_ptr<TestScene> openFightScene(engine::Engine& engine, const TestSceneDef& def);

// The same fight without auto roll, and with a bot that dodges every warning marker. The difference between their
// results shows whether the fight rewards skill.
std::unique_ptr<TestScene> openFightWithoutRolls(engine::Engine& engine, const TestSceneDef& def);
std::unique_ptr<TestScene> openCarefulFight(engine::Engine& engine, const TestSceneDef& def);

// The same fight with a bot that presses random keys. It must never end by time-out.
std::unique_ptr<TestScene> openFightWithRandomKeys(engine::Engine& engine, const TestSceneDef& def);

// The same fight with the hit boxes and hurt boxes drawn, for tuning them.
std::unique_ptr<TestScene> openFightWithBoxes(engine::Engine& engine, const TestSceneDef& def);

}  // namespace game
