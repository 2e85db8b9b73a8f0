#include "screens/hero/hero_types.h"

#include "engine/scene/component_type.h"

namespace game {

void addHeroTypes(engine::ComponentTypes& /*types*/) {}

}  // namespace game
