/*
 * Gives the card draw a hook that picks a random slot among those the player may take.
 */
#include "app/scenes/run/cards_by_lot.h"

#include <vector>

#include "app/scenes/run/run_def.h"
#include "framework/tables/rows/card_tables.h"
#include "framework/util/random_utils.h"
#include "progression/rogue_card_display.h"
#include "screens/cards/pop_skill.h"
#include "ui/ui_manager.h"

namespace game {

void chooseCardsByLot(UIManager& ui, const RunDef& def) {
  if (!def.cardsByLot && def.casts) return;
  auto* draw = ui.GetUI<PopSkill>(PanelType::PopSkill);
  // The panel must exist by now, or no hook is set.
  if (!draw) return;
  draw->hooks.candidate = [draw, takesSkills = def.casts](int count) {
    std::vector<int> slots;
    // With a skill in slot 1 of three, a player who never casts draws between 0 and 2.
    for (int slot = 0; slot < count; ++slot)
      if (takesSkills || draw->cardIn(slot).Type != ResCardType::Build) slots.push_back(slot);
    // Only skills are on offer, so one of them is taken after all.
    if (slots.empty()) return RandomUtils::GetRandom(0, count);
    return slots[static_cast<std::size_t>(RandomUtils::GetRandom(0, static_cast<int>(slots.size())))];
  };
}

}  // namespace game
