/*
 * Adds each component class of these screens to the given table under a text that equals its class
 * name. The text is separate from the class, so renaming a class leaves its registered name
 * unchanged until the string is edited too.
 */
#include "screens/tree/tree_types.h"

#include "engine/scene/component_type.h"
#include "screens/tree/character_select_branch.h"
#include "screens/tree/character_select_slot.h"
#include "screens/tree/evolutionary_tree_panel.h"
#include "screens/tree/evolutionary_tree_unlock_item.h"
#include "screens/tree/evolutionary_tree_unlock_panel.h"
#include "screens/tree/side_lights.h"
#include "screens/tree/weapon_details.h"

namespace game {

void addTreeTypes(engine::ComponentTypes& types) {
  types.add<EvolutionaryTreePanel>("EvolutionaryTreePanel");
  types.add<CharacterSelectSlot>("CharacterSelectSlot");
  types.add<CharacterSelectBranch>("CharacterSelectBranch");
  types.add<SideLights>("SideLights");
  types.add<WeaponDetails>("WeaponDetails");
  types.add<EvolutionaryTreeUnlockPanel>("EvolutionaryTreeUnlockPanel");
  types.add<EvolutionaryTreeUnlockItem>("EvolutionaryTreeUnlockItem");
}

}  // namespace game
