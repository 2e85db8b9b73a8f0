/*
 * Matches the children of a row to reward kinds by position alone: child, amount and picture share
 * one index. The order of the children in the template must therefore follow the order of the
 * pictures here.
 */
#include "screens/offers/reward_row.h"

#include <string_view>

#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/scene/object.h"
#include "framework/ui_load_path.h"
#include "ui/widgets/base_slot.h"

namespace game {

std::string spriteOfReward(std::size_t kind) {
  constexpr std::string_view pictures[] = {"icon_gold", "icon_stone", "debris02", "debris01", "icon_power"};
  return kind < std::size(pictures) ? UILoadPath::ItemPath + pictures[kind] : std::string();
}

void showRewardRow(const engine::Object& row, std::span<const int> amounts, AmountText text) {
  for (std::size_t kind = 0; kind < row.children().size(); ++kind) {
    engine::Object& child = *row.children()[kind];
    const int amount = kind < amounts.size() ? amounts[kind] : 0;
    const std::string sprite = spriteOfReward(kind);
    // With amounts {50, 0, 3} and five children, the first and third are shown; the second has 0,
    // and the last two have no amount. A hidden child is left as it is, but a shown one must have
    // a BaseSlot with an image and a text.
    child.setActive(amount > 0 && !sprite.empty());
    if (!child.active()) continue;
    const BaseSlot& slot = *child.get<BaseSlot>();
    slot.images.at(0)->setSprite(sprite);
    slot.texts.at(0)->setText(text(amount));
  }
}

}  // namespace game
