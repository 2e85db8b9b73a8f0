#pragma once

namespace engine {
class ComponentTypes;
}

namespace game {

void addControlTypes(engine::ComponentTypes& types);  // the components of the on-screen controls

}  // namespace game
