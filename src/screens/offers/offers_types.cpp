/*
 * Ties each component class of the offer panels to the string it is registered under. Each string
 * equals its class name, so renaming a class here does not by itself change the registered string.
 */
#include "screens/offers/offers_types.h"

#include "engine/scene/component_type.h"
#include "screens/offers/get_reward_panel.h"
#include "screens/offers/push_gift_panel.h"
#include "screens/offers/push_gift_slot.h"
#include "screens/offers/resources_ad_panel.h"
#include "screens/offers/reward_box_panel.h"

namespace game {

void addOfferTypes(engine::ComponentTypes& types) {
  types.add<GetRewardPanel>("GetRewardPanel");
  types.add<PushGiftPanel>("PushGiftPanel");
  types.add<PushGiftSlot>("PushGiftSlot");
  types.add<ResourcesADPanel>("ResourcesADPanel");
  types.add<RewardBoxPanel>("RewardBoxPanel");
}

}  // namespace game
