// Registers this module's components under the names that templates use.
#pragma once

namespace engine {
class ComponentTypes;
}

namespace game {

void addEntityTypes(engine::ComponentTypes& types);

}  // namespace game
