// Registers the components of the panels that draw and list cards.
#pragma once

namespace engine {
class ComponentTypes;
}

namespace game {

void addCardTypes(engine::ComponentTypes& types);

}  // namespace game
