// Registers this module's components under the names that templates use.
#pragma once

#include "engine/scene/component_type.h"

namespace engine {

void addCanvasTypes(ComponentTypes& types);

}  // namespace engine
