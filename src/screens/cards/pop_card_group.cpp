#include "screens/cards/pop_card_group.h"

#include <algorithm>

#include "engine/canvas/text/label.h"
#include "engine/scene/ref_field.h"
#include "ui/ui_manager.h"

namespace game {

void PopCardGroup::created() {
  if (auto* panel = object().getInParents<BaseUI>()) entered_ = panel->OnEnterEvent.add([this] { Refresh(); });
}

void PopCardGroup::Refresh() {
  const auto stored = UIManager::Instance().GetUIData(PanelType::PopSkillPack).datas.get(cardKey);
  const auto* data = dynamic_cast<const Data*>(stored.get());
  if (!data) return;
  std::string lines = data->card.ExternalDescription + '|';
  std::ranges::replace(lines, '|', '\n');
  if (des) des->setText(data->card.Description);
  if (otherdes) otherdes->setText(lines);
}

const engine::Fields& PopCardGroup::fields() {
  static const engine::Fields list = engine::Fields::of<PopCardGroup>({
      {"des", &PopCardGroup::des, "the card's description"},
      {"otherdes", &PopCardGroup::otherdes, "the explanations of its keywords"},
  });
  return list;
}

}  // namespace game
