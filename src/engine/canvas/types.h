// Registers this module's components under the names that templates use.
#pragma once

namespace engine {

class ComponentTypes;

void addCanvasTypes(ComponentTypes& types);

}  // namespace engine
