// The components of this module that templates can use.
#pragma once

namespace engine {
class ComponentTypes;
}

namespace game {

void addWorldTypes(engine::ComponentTypes& types);

}  // namespace game
