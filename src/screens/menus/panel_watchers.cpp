#include "screens/menus/panel_watchers.h"

#include <algorithm>

#include "profile/player_push.h"
#include "screens/tutorial/guide_manager.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"

namespace game {

static bool isOpenReturnUI(const engine::Ref<BaseUI>& panel) {
  return panel && panel->isReturnUI && panel->object().activeInHierarchy();
}

PanelWatchers::PanelWatchers(UIManager& ui, PlayerPush& gifts) : ui_(ui), gifts_(gifts) {
  listeners_.push_back(ui.hooks.shown.add([this](const BaseUI& panel) {
    if (panel.isReturnUI) CheckReturnUI();
    if (panel.isPushGiftUI && panel.object().activeInHierarchy()) CheckPushGift();
  }));
  listeners_.push_back(ui.hooks.hidden.add([this](const BaseUI& panel) {
    if (panel.isReturnUI) CheckReturnUI();
  }));
  listeners_.push_back(gifts.hooks.offered.add([this](const PushGift&) { ui_.PushUI(PanelType::PushGift); }));
  listeners_.push_back(gifts.hooks.removed.add([this] { ui_.CloseUI(PanelType::PushGift); }));
}

// The start screen has no fight to return to, and keeps the button Disabled.
void PanelWatchers::CheckReturnUI() {
  if (!returnToFightBtn || ui_.UIisOpen(PanelType::StartChooseLevel)) return;
  const bool isAnyOpen = std::ranges::any_of(ui_.UIList(), isOpenReturnUI);
  returnToFightBtn->setNowState(isAnyOpen ? ButtonStateType::Normal : ButtonStateType::Disabled);
}

void PanelWatchers::CloseReturnUI() {
  for (const engine::Ref<BaseUI>& panel : ui_.UIList())
    if (isOpenReturnUI(panel)) panel->OnExit();
}

// A panel that everybody opens is open long before the gifts begin, and an attempt then would log an error.
void PanelWatchers::CheckPushGift() {
  if (GuideManager::Instance().IsInGuiding() || !gifts_.PushGifts().empty() || gifts_.isTooEarly()) return;
  gifts_.TryToPushGift();
}

}  // namespace game
