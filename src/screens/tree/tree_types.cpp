#include "screens/tree/tree_types.h"

#include "engine/scene/component_type.h"

namespace game {

void addTreeTypes(engine::ComponentTypes& /*types*/) {}

}  // namespace game
