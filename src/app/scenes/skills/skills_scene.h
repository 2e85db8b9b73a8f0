// Shows each skill, status and reaction in turn, with its name, against standing monsters. The hero casts whenever
// it can, and fights too if the skill needs that. A headless run ends after the last one, and reports the damage
// that each has done.
#pragma once

#include "app/scenes/test_scene.h"

namespace game {

std::unique_ptr<TestScene> openSkillsScene(engine::Engine& engine, const TestSceneDef& def);

}  // namespace game
