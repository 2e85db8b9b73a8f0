// Registers the components of the panels that announce what a victory has unlocked, and of the card handbook.
#pragma once

namespace engine {
class ComponentTypes;
}

namespace game {

void addUnlockTypes(engine::ComponentTypes& types);

}  // namespace game
