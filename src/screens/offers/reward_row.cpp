#include "screens/offers/reward_row.h"

#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/scene/object.h"
#include "ui/widgets/base_slot.h"

namespace game {

std::string_view spriteOfReward(std::size_t kind) {
  constexpr std::string_view sprites[] = {"Slot/Item/icon_gold", "Slot/Item/icon_stone", "Slot/Item/debris02",
                                          "Slot/Item/debris01", "Slot/Item/icon_power"};
  return kind < std::size(sprites) ? sprites[kind] : std::string_view();
}

void showRewardRow(const engine::Object& row, std::span<const int> amounts, AmountText text) {
  for (std::size_t kind = 0; kind < row.children().size(); ++kind) {
    engine::Object& child = *row.children()[kind];
    const int amount = kind < amounts.size() ? amounts[kind] : 0;
    const std::string_view sprite = spriteOfReward(kind);
    child.setActive(amount > 0 && !sprite.empty());
    if (!child.active()) continue;
    const BaseSlot& slot = *child.get<BaseSlot>();
    slot.images.at(0)->setSprite(sprite);
    slot.texts.at(0)->setText(text(amount));
  }
}

}  // namespace game
