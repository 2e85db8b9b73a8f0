#include "screens/growth/growth_types.h"

#include "engine/scene/component_type.h"
#include "screens/growth/price_list.h"
#include "screens/growth/weapon_skills.h"

namespace game {

void addGrowthTypes(engine::ComponentTypes& types) {
  types.add<PriceList>("PriceList");
  types.add<WeaponSkills>("WeaponSkills");
}

}  // namespace game
