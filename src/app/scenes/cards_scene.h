// The card draw with nine draws, and the card pack with the first level of every card. In the draw, --show takes
// three card ids, and shows their faces in place of the first offer's, to see whether their texts fit.
#pragma once

#include "app/scenes/test_scene.h"

namespace game {

std::unique_ptr<TestScene> openCardDrawScene(engine::Engine& engine, const TestSceneDef& def);
std::unique_ptr<TestScene> openCardPackScene(engine::Engine& engine, LanguageType language);

// The same two, with the tips of one card open.
std::unique_ptr<TestScene> openCardTipsScene(engine::Engine& engine, const TestSceneDef& def);
std::unique_ptr<TestScene> openCardPackTipScene(engine::Engine& engine, LanguageType language);

}  // namespace game
