/*
 * Fills a row of prepared entries with the currencies that a price needs, and hides the entries
 * left over.
 */
#include "screens/hero/price_list.h"

#include "engine/canvas/image.h"
#include "engine/core/number_text.h"
#include "engine/scene/object.h"
#include "framework/game_manager.h"
#include "framework/text/string_format.h"
#include "profile/player.h"
#include "ui/widgets/base_slot.h"
#include "ui/widgets/base_text.h"

namespace game {

void PriceList::show(const Price& price) const {
  const PlayerRes& own = GameManager::Instance().Player->Res;
  const struct {
    int owned, needed;
    const char* sprite;
  } currencies[] = {{own.EvolutionEmblem(), price[0], "Slot/Item/rune02"},
                    {own.PrimalHorn(), price[1], "Slot/Item/debris02"},
                    {own.SwordHorn(), price[2], "Slot/Item/debris01"}};
  const auto entries = object().children();
  // Entries are used up from the front, whatever the currency. A price of 0, 5, 3 puts the second
  // currency in entry 0 and the third in entry 1, without a gap.
  std::size_t used = 0;
  for (const auto& [owned, needed, sprite] : currencies) {
    if (needed == 0 || used == entries.size()) continue;
    engine::Object& entry = *entries[used++];
    const BaseSlot& slot = *entry.get<BaseSlot>();
    slot.images.at(0)->setSprite(sprite);
    const BaseText& text = *slot.texts.at(0)->object().get<BaseText>();
    // Owning exactly the amount needed counts as enough. Only the owned number is coloured.
    const engine::Color color = text.ColorList.at(owned >= needed ? 0 : 1);
    text.label().setText(ParseTool::ColorText(engine::toText(owned), color) + "/" + engine::toText(needed));
    entry.setActive(true);
  }
  // With a price of zeros, this hides every entry.
  for (; used < entries.size(); ++used) entries[used]->setActive(false);
}

}  // namespace game
