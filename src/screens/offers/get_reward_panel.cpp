/*
 * Copies the sprite and the amount text from the widgets of the ResourceAD panel instead of
 * working the reward out again. It therefore repeats whatever that panel last displayed, and
 * relies on those widgets keeping their contents after it closes.
 */
#include "screens/offers/get_reward_panel.h"

#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "screens/offers/resources_ad_panel.h"
#include "ui/ui_manager.h"

namespace game {

void GetRewardPanel::RefreshPanel() {
  const auto* offer = UIManager::Instance().GetUI<ResourcesADPanel>(PanelType::ResourceAD);
  // Without that panel there is nothing to copy, and both widgets stay as they were.
  if (!offer) return;
  Icon->setSprite(offer->ResIcon->sprite());
  RewardText->setText(offer->rewardNumText->text());
}

const engine::Fields& GetRewardPanel::fields() {
  static const engine::Fields list = engine::Fields::of<GetRewardPanel>({
      {"Icon", &GetRewardPanel::Icon, "the picture"},
      {"RewardText", &GetRewardPanel::RewardText, "the amount"},
  });
  return list;
}

std::span<const engine::Operation> GetRewardPanel::operations() {
  static constexpr engine::Operation list[] = {{"RefreshPanel", engine::call<&GetRewardPanel::RefreshPanel>}};
  return list;
}

}  // namespace game
