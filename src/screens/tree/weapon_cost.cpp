/*
 * Fills a row of slots with a weapon's price and what the player holds of it. show() gathers both
 * into one value, calls fill() only if it differs from the last one, and works out its result from
 * the same value.
 */
#include "screens/tree/weapon_cost.h"

#include "engine/canvas/image.h"
#include "engine/core/number_text.h"
#include "engine/core/progress.h"
#include "engine/scene/object.h"
#include "framework/game_manager.h"
#include "framework/text/string_format.h"
#include "profile/player.h"
#include "ui/widgets/base_slot.h"
#include "ui/widgets/base_text.h"

namespace game {

float WeaponCost::show(int weaponID) {
  const Player& player = *GameManager::Instance().Player;
  const Shown now{.cost = player.Weapon.GetUnlockCost(weaponID),
                  .held = {player.Res.EvolutionEmblem(), player.Res.PrimalHorn(), player.Res.SwordHorn()}};
  if (shown_ != now) fill(now);
  shown_ = now;
  // Runs from the last currency back to the first: for costs of 10, 0 and 5 the result is the
  // share held of the 5. A price of nothing counts as full.
  for (std::size_t kind = now.cost.size(); kind-- > 0;)
    if (now.cost[kind] > 0)
      return engine::progress(static_cast<float>(now.held[kind]), static_cast<float>(now.cost[kind]));
  return 1;
}

void WeaponCost::fill(const Shown& now) {
  const auto entries = object().children();
  std::size_t used = 0;
  for (std::size_t kind = 0; kind < now.cost.size() && used < entries.size(); ++kind) {
    // A currency without a cost takes no entry, so no gap appears: costs of 10, 0 and 5 use
    // entries 0 and 1, with sprites 0 and 2.
    if (now.cost[kind] <= 0) continue;
    engine::Object& entry = *entries[used++];
    const BaseSlot& slot = *entry.get<BaseSlot>();
    const auto& colors = slot.texts[0]->object().get<BaseText>()->ColorList;
    const bool isEnough = now.held[kind] >= now.cost[kind];
    slot.images[0]->setSprite(costSprites[kind]);
    slot.texts[0]->setText(ParseTool::ColorText(engine::toText(now.held[kind]), colors.at(isEnough ? 0 : 1)) +
                           "/" + engine::toText(now.cost[kind]));
    entry.setActive(true);
  }
  for (; used < entries.size(); ++used) entries[used]->setActive(false);
}

}  // namespace game
