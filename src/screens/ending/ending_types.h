// Registers the components of the panels that interrupt or end a run.
#pragma once

namespace engine {
class ComponentTypes;
}

namespace game {

void addEndingTypes(engine::ComponentTypes& types);

}  // namespace game
