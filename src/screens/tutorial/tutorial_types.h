// Registers the components of the panels and targets that lead a newcomer.
#pragma once

namespace engine {
class ComponentTypes;
}

namespace game {

void addTutorialTypes(engine::ComponentTypes& types);

}  // namespace game
