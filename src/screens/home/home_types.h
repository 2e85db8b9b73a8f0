// Registers the components of the start screen, its menus and the choice of a chapter.
#pragma once

namespace engine {
class ComponentTypes;
}

namespace game {

void addHomeTypes(engine::ComponentTypes& types);

}  // namespace game
