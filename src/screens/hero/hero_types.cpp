/*
 * Pairs each component class of the hero's screen with a text name in the engine's type registry.
 * The names are plain strings that the compiler doesn't check against the classes, so renaming a
 * class leaves its registered name as it was.
 */
#include "screens/hero/hero_types.h"

#include "engine/scene/component_type.h"
#include "screens/hero/attribute_board.h"
#include "screens/hero/equipment_panel.h"
#include "screens/hero/evolutionary_tree_strengthen.h"
#include "screens/hero/talent_bar.h"
#include "screens/hero/talent_information.h"
#include "screens/hero/talent_summary.h"
#include "screens/hero/talent_tree.h"
#include "screens/hero/weapon_tiles.h"

namespace game {

void addHeroTypes(engine::ComponentTypes& types) {
  types.add<AttributeBoard>("AttributeBoard");
  types.add<EquipmentPanel>("EquipmentPanel");
  types.add<EvolutionaryTreeStrengthen>("EvolutionaryTreeStrengthen");
  types.add<TalentBar>("TalentBar");
  types.add<TalentInformation>("TalentInformation");
  types.add<TalentSummary>("TalentSummary");
  types.add<TalentTree>("TalentTree");
  types.add<WeaponTiles>("WeaponTiles");
}

}  // namespace game
