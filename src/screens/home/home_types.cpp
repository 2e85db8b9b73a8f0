#include "screens/home/home_types.h"

#include "engine/scene/component_type.h"
#include "screens/home/choose_level.h"
#include "screens/home/item_back_pack_panel.h"
#include "screens/home/level_choose_slot.h"
#include "screens/home/main_bottom_menu.h"
#include "screens/home/start_choose_panel.h"
#include "screens/home/ui_set_panel.h"

namespace game {

void addHomeTypes(engine::ComponentTypes& types) {
  types.add<ChooseLevel>("ChooseLevel");
  types.add<ItemBackPackPanel>("ItemBackPackPanel");
  types.add<LevelChooseSlot>("LevelChooseSlot");
  types.add<MainBottomMenu>("MainBottomMenu");
  types.add<StartChoosePanel>("StartChoosePanel");
  types.add<UISetPanel>("UISetPanel");
}

}  // namespace game
