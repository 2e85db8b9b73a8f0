// Every widget in every state, in one long list under the finger. Its switch changes the language.
#pragma once

#include "app/scenes/test_scene.h"
#include "framework/language_so.h"

namespace game {

std::unique_ptr<TestScene> openWidgetScene(engine::Engine& engine, LanguageType language);

}  // namespace game
