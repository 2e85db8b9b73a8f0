// Registers the components of the panels of a run.
#pragma once

namespace engine {
class ComponentTypes;
}

namespace game {

void addRunTypes(engine::ComponentTypes& types);

}  // namespace game
