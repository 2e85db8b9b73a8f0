// Offers gold, emblems or stamina for watching an advertisement. What it offers is in the panel's UITempData: open
// it with offerResource(), in screens/menus/resource_offer.h.
#pragma once

#include <string>

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"
#include "screens/menus/resource_offer.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace game {

class BaseButton;

class ResourcesADPanel final : public engine::Component {
 public:
  engine::Ref<engine::Label> TitleText, rewardNumText, adNumText;
  engine::Ref<BaseButton> rewardBtn;
  engine::Ref<engine::Image> ResIcon;
  std::string GoldIcon, EvolutionEmblemIcon, PowerIcon;
  int rewardPowerNum = 5;

  void Refresh(PlayerResourceType type, bool isFree);
  void ADClick();

  void created() override;
  static const engine::Fields& fields();

 private:
  void OnEnter();
  int amountOf(PlayerResourceType type) const;
  void ResReward(PlayerResourceType type) const;

  PlayerResourceType playerResourceType_ = PlayerResourceType::Gold;
};

}  // namespace game
