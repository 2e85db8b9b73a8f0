#include "screens/home/item_back_pack_panel.h"

#include <string>

#include "engine/canvas/text/label.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "framework/game_manager.h"
#include "profile/player.h"
#include "ui/panels/base_ui.h"
#include "ui/widgets/base_slot.h"

namespace game {

void ItemBackPackPanel::created() {
  if (auto* panel = object().get<BaseUI>()) panel->OnEnterEvent.addForever([this] { RefreshInformation(); });
}

void ItemBackPackPanel::RefreshInformation() {
  const PlayerRes& owned = GameManager::Instance().Player->Res;
  primalHornSlot->texts.at(0)->setText(std::to_string(owned.PrimalHorn()));
  swordHornSlot->texts.at(0)->setText(std::to_string(owned.SwordHorn()));
}

const engine::Fields& ItemBackPackPanel::fields() {
  using P = ItemBackPackPanel;
  static const engine::Fields list = engine::Fields::of<P>({
      {"primalHornSlot", &P::primalHornSlot, "the round horns; its first text is their number"},
      {"swordHornSlot", &P::swordHornSlot, "the same for the long horns"},
  });
  return list;
}

}  // namespace game
