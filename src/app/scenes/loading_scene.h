// Scenes with a single start-up panel: the loading bar at two thirds, a chapter card, and the confirmation dialog.
#pragma once

#include "app/scenes/test_scene.h"
#include "framework/text/language_so.h"

namespace game {

std::unique_ptr<TestScene> openLoadingScene(engine::Engine& engine, LanguageType language);
std::unique_ptr<TestScene> openChapterScene(engine::Engine& engine, LanguageType language);
std::unique_ptr<TestScene> openDialogScene(engine::Engine& engine, LanguageType language);

}  // namespace game
