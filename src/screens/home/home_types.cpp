#include "screens/home/home_types.h"

#include "engine/scene/component_type.h"

namespace game {

void addHomeTypes(engine::ComponentTypes& /*types*/) {}

}  // namespace game
