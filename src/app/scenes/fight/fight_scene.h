// The game's own boot, then one room and nine waves of monsters. Keyboard or controller play; while they rest, the
// auto battle does. It keeps a profile of its own in a folder that ends with it.
#pragma once

#include "app/scenes/test_scene.h"

namespace game {

std::unique_ptr<TestScene> openFightScene(engine::Engine& engine, LanguageType language);

// The same without its rolls, and with a hand that rolls out of every warning mark: what difference that makes
// says whether the fight is a good one.
std::unique_ptr<TestScene> openFightWithoutRolls(engine::Engine& engine, LanguageType language);
std::unique_ptr<TestScene> openCarefulFight(engine::Engine& engine, LanguageType language);

// With the boxes that strike and are struck: for whoever sets them.
std::unique_ptr<TestScene> openFightWithBoxes(engine::Engine& engine, LanguageType language);

}  // namespace game
