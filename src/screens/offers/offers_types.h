// Registers the components of the panels that pay the player between runs.
#pragma once

namespace engine {
class ComponentTypes;
}

namespace game {

void addOfferTypes(engine::ComponentTypes& types);

}  // namespace game
