// Registers the components of what the screens for growth share.
#pragma once

namespace engine {
class ComponentTypes;
}

namespace game {

void addGrowthTypes(engine::ComponentTypes& types);

}  // namespace game
