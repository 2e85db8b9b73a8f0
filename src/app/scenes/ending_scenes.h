// Scenes that show the panels that interrupt or end a run, each filled with real content.
#pragma once

#include "app/scenes/test_scene.h"

namespace game {

std::unique_ptr<TestScene> openVictoryScene(engine::Engine& engine, LanguageType language);
std::unique_ptr<TestScene> openDefeatScene(engine::Engine& engine, LanguageType language);
std::unique_ptr<TestScene> openResurrectionScene(engine::Engine& engine, LanguageType language);
std::unique_ptr<TestScene> openGlobalBuffScene(engine::Engine& engine, LanguageType language);
std::unique_ptr<TestScene> openDialogueScene(engine::Engine& engine, LanguageType language);
std::unique_ptr<TestScene> openPosterScene(engine::Engine& engine, LanguageType language);

}  // namespace game
