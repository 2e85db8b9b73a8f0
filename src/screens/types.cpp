#include "screens/types.h"

#include "screens/cards/card_types.h"
#include "screens/controls/control_types.h"
#include "screens/ending/ending_types.h"
#include "screens/growth/growth_types.h"
#include "screens/hero/hero_types.h"
#include "screens/home/home_types.h"
#include "screens/loading/loading_types.h"
#include "screens/menus/menu_types.h"
#include "screens/offers/offers_types.h"
#include "screens/run/run_types.h"
#include "screens/tree/tree_types.h"
#include "screens/tutorial/tutorial_types.h"
#include "screens/unlocks/unlocks_types.h"

namespace game {

void addScreenTypes(engine::ComponentTypes& types) {
  addCardTypes(types);
  addControlTypes(types);
  addEndingTypes(types);
  addGrowthTypes(types);
  addHeroTypes(types);
  addHomeTypes(types);
  addLoadingTypes(types);
  addMenuTypes(types);
  addOfferTypes(types);
  addRunTypes(types);
  addTreeTypes(types);
  addTutorialTypes(types);
  addUnlockTypes(types);
}

}  // namespace game
