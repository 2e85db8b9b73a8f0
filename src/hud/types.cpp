#include "hud/types.h"

#include "engine/scene/component_type.h"

namespace game {

void addHudTypes(engine::ComponentTypes&) {}

}  // namespace game
