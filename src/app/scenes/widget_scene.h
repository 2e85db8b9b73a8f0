// Shows every widget in every state, in one scrolling list. Its toggle changes the language.
#pragma once

#include "app/scenes/test_scene.h"

namespace engine {
class ComponentTypes;
}

namespace game {

void addWidgetSceneTypes(engine::ComponentTypes& types);
std::unique_ptr<TestScene> openWidgetScene(engine::Engine& engine, LanguageType language);

}  // namespace game
