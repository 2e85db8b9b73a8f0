// Registers the components of the loading screens.
#pragma once

namespace engine {
class ComponentTypes;
}

namespace game {

void addLoadingTypes(engine::ComponentTypes& types);

}  // namespace game
