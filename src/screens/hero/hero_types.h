// Registers the components of the hero's screen and his talents.
#pragma once

namespace engine {
class ComponentTypes;
}

namespace game {

void addHeroTypes(engine::ComponentTypes& types);

}  // namespace game
