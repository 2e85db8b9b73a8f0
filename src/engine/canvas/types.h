// The components of this module, by the names that templates use.
#pragma once

#include "engine/scene/component_type.h"

namespace engine {

void addCanvasTypes(ComponentTypes& types);

}  // namespace engine
