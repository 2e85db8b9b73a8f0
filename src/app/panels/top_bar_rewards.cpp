/*
 * Gives the flying rewards their targets in the top bar and passes credited horns on to it.
 */
#include "app/panels/top_bar_rewards.h"

#include "engine/canvas/image.h"
#include "hud/rewards/money_icon.h"
#include "screens/menus/main_top_panel.h"
#include "ui/ui_manager.h"

namespace game {

// Looked up at each call instead of being kept, since the bar can close in between; callers must
// expect null.
static MainTopPanel* openTopBar(UIManager& ui) {
  return ui.UIisOpen(PanelType::MainTopGroup) ? ui.GetUI<MainTopPanel>(PanelType::MainTopGroup) : nullptr;
}

void connectTopBar(MoneyIcon& money, UIManager& ui) {
  money.hooks.counters = [&ui]() -> MoneyIcon::Counters {
    const MainTopPanel* bar = openTopBar(ui);
    if (!bar) return {};
    return {.gold = bar->GoldIcon.object(), .emblems = bar->StoneIcon.object(), .horns = bar->PlayerIcon.object()};
  };
  money.hooks.hornsCredited = [&ui](std::string_view sprite, int amount) {
    if (MainTopPanel* bar = openTopBar(ui)) bar->showHorns(sprite, amount);
  };
}

}  // namespace game
