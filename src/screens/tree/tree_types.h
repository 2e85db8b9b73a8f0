// Registers the components of the weapon tree and the ceremony that unlocks a weapon.
#pragma once

namespace engine {
class ComponentTypes;
}

namespace game {

void addTreeTypes(engine::ComponentTypes& types);

}  // namespace game
