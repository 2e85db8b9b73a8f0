// One room with every interactable in it. Auto battle uses them in turn while there is no keyboard or controller
// input, and takes the stairs last, which set everything up anew. A headless run ends there, and reports the rows
// that have been used.
#pragma once

#include "app/scenes/test_scene.h"

namespace game {

std::unique_ptr<TestScene> openInteractablesScene(engine::Engine& engine, LanguageType language);

}  // namespace game
