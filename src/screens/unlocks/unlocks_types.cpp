#include "screens/unlocks/unlocks_types.h"

#include "engine/scene/component_type.h"

namespace game {

void addUnlockTypes(engine::ComponentTypes& /*types*/) {}

}  // namespace game
