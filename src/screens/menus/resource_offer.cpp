#include "screens/menus/resource_offer.h"

#include "ui/ui_manager.h"
#include "ui/ui_texts.h"

namespace game {

void offerResource(PlayerResourceType type, int viewsLeft) {
  constexpr int noViewsLeftText = 46;
  UIManager& ui = UIManager::Instance();
  if (viewsLeft <= 0) return ui.effects.ShowUITip(UITexts::Instance().GetUIText(noViewsLeftText));
  ui.GetUIData(PanelType::ResourceAD).enums.set(offeredResourceKey, static_cast<int>(type));
  ui.PushUI(PanelType::ResourceAD);
}

}  // namespace game
