#include "screens/growth/price_list.h"

#include <string_view>

#include "engine/canvas/image.h"
#include "engine/core/number_text.h"
#include "engine/core/progress.h"
#include "engine/scene/object.h"
#include "framework/text/string_format.h"
#include "framework/ui_load_path.h"
#include "screens/growth/own_profile.h"
#include "ui/widgets/base_slot.h"
#include "ui/widgets/base_text.h"

namespace game {

std::string spriteOfCurrency(std::size_t kind) {
  constexpr std::string_view pictures[] = {"rune02", "debris02", "debris01"};
  return UILoadPath::ItemPath + pictures[kind];
}

float PriceList::show(const Price& price) {
  const PlayerRes& own = ownProfile().Res;
  const Shown now{.needed = price, .owned = {own.EvolutionEmblem(), own.PrimalHorn(), own.SwordHorn()}};
  if (shown_ != now) fill(now);
  shown_ = now;
  for (std::size_t kind = price.size(); kind-- > 0;)
    if (price[kind] > 0)
      return engine::progress(static_cast<float>(now.owned[kind]), static_cast<float>(price[kind]));
  return 1;
}

void PriceList::fill(const Shown& now) const {
  const auto entries = object().children();
  std::size_t used = 0;
  for (std::size_t kind = 0; kind < now.needed.size() && used < entries.size(); ++kind) {
    if (now.needed[kind] <= 0) continue;
    engine::Object& entry = *entries[used++];
    const BaseSlot& slot = *entry.get<BaseSlot>();
    slot.images.at(0)->setSprite(spriteOfCurrency(kind));
    const BaseText& text = *slot.texts.at(0)->object().get<BaseText>();
    const engine::Color color = text.ColorList.at(now.owned[kind] >= now.needed[kind] ? 0 : 1);
    text.label().setText(ParseTool::ColorText(engine::toText(now.owned[kind]), color) + "/" +
                         engine::toText(now.needed[kind]));
    entry.setActive(true);
  }
  for (; used < entries.size(); ++used) entries[used]->setActive(false);
}

}  // namespace game
