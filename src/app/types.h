// Every component that templates can name, floor by floor.
#pragma once

namespace engine {
class ComponentTypes;
}

namespace game {

void addGameTypes(engine::ComponentTypes& types);

}  // namespace game
