/*
 * Answers a request for an offer with a tip if no views are left; otherwise it stores the offer
 * before pushing the panel, which reads it on entering.
 */
#include "screens/menus/resource_offer.h"

#include "ui/ui_manager.h"
#include "ui/ui_texts.h"

namespace game {

void offerResource(const ResourceOffer& offer) {
  UIManager& ui = UIManager::Instance();
  if (offer.viewsLeft <= 0) return ui.effects.ShowUITip(UITexts::Instance().GetUIText(offer.noViewsText));
  auto& passed = ui.GetUIData(PanelType::ResourceAD).enums;
  passed.set(offeredResourceKey, static_cast<int>(offer.type));
  passed.set(isFreeOfferKey, offer.isFree);
  ui.PushUI(PanelType::ResourceAD);
}

}  // namespace game
