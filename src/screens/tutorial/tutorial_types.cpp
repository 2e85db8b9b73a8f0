#include "screens/tutorial/tutorial_types.h"

#include "engine/scene/component_type.h"

namespace game {

void addTutorialTypes(engine::ComponentTypes& /*types*/) {}

}  // namespace game
