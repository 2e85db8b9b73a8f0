/*
 * Adds the eight components of these panels to the registry, each under a name equal to that of
 * its class.
 */
#include "screens/ending/ending_types.h"

#include "engine/scene/component_type.h"
#include "screens/ending/button_shortcut.h"
#include "screens/ending/defeat_panel.h"
#include "screens/ending/dialog_panel.h"
#include "screens/ending/global_buff_panel.h"
#include "screens/ending/hero_stand.h"
#include "screens/ending/item_goods.h"
#include "screens/ending/resurrection_panel.h"
#include "screens/ending/victory_panel.h"

namespace game {

// A new component needs its own line here, or this function leaves it unknown to the registry. The
// names are plain strings, so renaming a class doesn't change them.
void addEndingTypes(engine::ComponentTypes& types) {
  types.add<ButtonShortcut>("ButtonShortcut");
  types.add<DefeatPanel>("DefeatPanel");
  types.add<DialogPanel>("DialogPanel");
  types.add<GlobalBuffPanel>("GlobalBuffPanel");
  types.add<HeroStand>("HeroStand");
  types.add<ItemGoods>("ItemGoods");
  types.add<ResurrectionPanel>("ResurrectionPanel");
  types.add<VictoryPanel>("VictoryPanel");
}

}  // namespace game
