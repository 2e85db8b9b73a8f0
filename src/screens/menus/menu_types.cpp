/*
 * Ties each menu component class to the string it is registered under, which here equals the name
 * of the class.
 */
#include "screens/menus/menu_types.h"

#include "engine/scene/component_type.h"
#include "screens/menus/game_unlock_button_comp.h"
#include "screens/menus/main_top_panel.h"
#include "screens/menus/main_top_power.h"

namespace game {

void addMenuTypes(engine::ComponentTypes& types) {
  types.add<GameUnlockButtonComp>("GameUnlockButtonComp");
  types.add<MainTopPanel>("MainTopPanel");
  types.add<MainTopPower>("MainTopPower");
}

}  // namespace game
