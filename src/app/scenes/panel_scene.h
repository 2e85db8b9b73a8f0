// A panel with texts in two languages and weights, a filled bar, a list and a button. The button counts its
// presses and plays a clip, whose event changes the panel's title.
#pragma once

#include "app/scenes/test_scene.h"

namespace engine {
class ComponentTypes;
}

namespace game {

void addPanelSceneTypes(engine::ComponentTypes& types);
std::unique_ptr<TestScene> openPanelScene(engine::Engine& engine);

}  // namespace game
