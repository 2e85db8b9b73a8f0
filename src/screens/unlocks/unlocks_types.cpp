#include "screens/unlocks/unlocks_types.h"

#include "engine/scene/component_type.h"
#include "screens/unlocks/game_unlock_tip_panel.h"
#include "screens/unlocks/rogue_card_hand_book.h"
#include "screens/unlocks/unlock_card_scrow_view.h"
#include "screens/unlocks/unlock_card_slot.h"
#include "screens/unlocks/unlock_card_tip_panel.h"

namespace game {

void addUnlockTypes(engine::ComponentTypes& types) {
  types.add<GameUnlockTipPanel>("GameUnlockTipPanel");
  types.add<RogueCardHandBook>("RogueCardHandBook");
  types.add<UnlockCardScrowView>("UnlockCardScrowView");
  types.add<UnlockCardSlot>("UnlockCardSlot");
  types.add<UnlockCardTipPanel>("UnlockCardTipPanel");
}

}  // namespace game
