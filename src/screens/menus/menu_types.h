// Registers the components of the menus at the edges of the screen.
#pragma once

namespace engine {
class ComponentTypes;
}

namespace game {

void addMenuTypes(engine::ComponentTypes& types);

}  // namespace game
