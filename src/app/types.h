// Registers every component type that templates can name, layer by layer.
#pragma once

namespace engine {
class ComponentTypes;
}

namespace game {

void addGameTypes(engine::ComponentTypes& types);

}  // namespace game
