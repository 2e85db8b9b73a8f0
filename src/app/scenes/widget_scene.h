// Every widget in every state, in one long list under the finger. Its switch changes the language.
#pragma once

#include "app/scenes/test_scene.h"

namespace engine {
class ComponentTypes;
}

namespace game {

void addWidgetSceneTypes(engine::ComponentTypes& types);
std::unique_ptr<TestScene> openWidgetScene(engine::Engine& engine, LanguageType language);

}  // namespace game
