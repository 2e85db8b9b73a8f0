/*
 * Shows the player's stamina by two routes: a POWER_REFRESH event rewrites the value and the
 * limit, while the frame update polls the countdown and rewrites its label when the seconds
 * change. The figures are read afresh from the player's Power each time, and the last shown second
 * is remembered here to avoid needless text updates. The listed operations toggle the box or pass
 * a stamina offer to offerResource().
 */
#include "screens/menus/main_top_power.h"

#include <string>

#include "engine/canvas/text/label.h"
#include "engine/data/fields.h"
#include "engine/scene/object.h"
#include "engine/scene/ref_field.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "profile/player.h"
#include "screens/menus/resource_offer.h"

namespace game {

// Nothing is written here; the value and the limit are filled in by the first event after this.
void MainTopPower::created() {
  refreshed_ =
      EventSystem::Instance().AddListener(EventType::POWER_REFRESH, [this](EventArguments) { RefreshPower(); });
}

void MainTopPower::RefreshPower() {
  if (NowPower) NowPower->setText(std::to_string(GameManager::Instance().Player->Power.PowerValue()));
  if (MaxPower) MaxPower->setText(std::to_string(PlayerPower::MaxPowerValue));
}

void MainTopPower::UpdateTime() {
  const PlayerPower& power = GameManager::Instance().Player->Power;
  // At the limit no refill is due, and -1 stands for that. With 12 shown and 12 left, the next
  // line returns early; at 11 the label is rewritten; on reaching the limit, -1 clears it.
  const std::int64_t seconds = power.PowerValue() < PlayerPower::MaxPowerValue ? power.TickTillNextRefill() : -1;
  if (!Time1 || seconds == shownSeconds_) return;
  shownSeconds_ = seconds;
  Time1->setText(seconds < 0 ? "" : GetTimeStr(static_cast<int>(seconds), false));
}

void MainTopPower::ShowPowerInfoBox() {
  if (PowerInfoBox) PowerInfoBox->setActive(!PowerInfoBox->active());
}

void MainTopPower::HidePowerInfoBox() {
  if (PowerInfoBox) PowerInfoBox->setActive(false);
}

// The count of views travels with the offer, so at 0 the player gets a tip and no panel.
void MainTopPower::GetPowerAD() {
  offerResource({.type = PlayerResourceType::Power, .viewsLeft = GameManager::Instance().Player->Res.powerAD});
}

const engine::Fields& MainTopPower::fields() {
  using P = MainTopPower;
  static const engine::Fields list = engine::Fields::of<P>({
      {"NowPower", &P::NowPower, "the stamina"},
      {"MaxPower", &P::MaxPower, "the limit of its refill"},
      {"Time1", &P::Time1, "the time until the next point; empty at the limit"},
      {"PowerInfoBox", &P::PowerInfoBox, "the box that explains stamina"},
  });
  return list;
}

std::span<const engine::Operation> MainTopPower::operations() {
  using engine::call;
  static constexpr engine::Operation list[] = {
      {"ShowPowerInfoBox", call<&MainTopPower::ShowPowerInfoBox>},
      {"GetPowerAD", call<&MainTopPower::GetPowerAD>},
  };
  return list;
}

}  // namespace game
