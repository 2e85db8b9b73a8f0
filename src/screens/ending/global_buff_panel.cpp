/*
 * Connects the slots of the global buffs to the profile. At creation, four slots get a handler
 * that charges their buff, and two buttons step the game speed. A charge goes through a rewarded
 * advertisement and its verification, or directly in the tutorial, and ends in chargeAndSave().
 * The display doesn't wait for any of this: it polls the profile in each frame and rebuilds a
 * slot's texts when their numbers change.
 */
#include "screens/ending/global_buff_panel.h"

#include <fmt/format.h>

#include <algorithm>
#include <limits>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/core/log.h"
#include "engine/core/number_text.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "profile/player.h"
#include "screens/tutorial/guide_manager.h"
#include "services/data_report.h"
#include "services/tamsel_ad.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/base_slot.h"
#include "ui/widgets/button_state_slot.h"
#include "ui/widgets/ui_state_slot.h"

namespace game {
namespace {

GlobalBuff& globalBuff() { return GameManager::Instance().Player->GlobalBuff; }

void chargeAndSave(GBuffType type, int seconds) {
  // The transaction lives until the function returns, so the charge is made inside it.
  const Player::Transaction transaction(*GameManager::Instance().Player);
  globalBuff().ActiveBuff(type, seconds);
}

std::string_view nameOfBuff(GBuffType type) {
  // Indexed by the enum's value, so the order has to follow GBuffType, and a new buff needs a name
  // here.
  constexpr std::string_view names[] = {"DamageEnhance", "HurtReduce", "Movespeed", "Attackspeed", "Time"};
  return names[static_cast<int>(type)];
}

// Returns null if the template's slot lacks one of its parts.
UIStateSlot* stateOfBuffSlot(const BaseSlot* slot) {
  const auto has = [](const auto& parts, std::size_t count) {
    return parts.size() >= count && std::ranges::all_of(parts, [](const auto& part) { return part.get(); });
  };
  // UpdateSlot() indexes three texts and two images without further checks, and relies on this
  // one.
  const bool isComplete = slot && has(slot->texts, 3) && has(slot->images, 2) && has(slot->sceneObjects, 1);
  return isComplete ? slot->sceneObjects[0]->get<UIStateSlot>() : nullptr;
}

// A button or slot that is enabled stays as it is, because it may be pressed.
void setEnabled(StateSlots& widget, bool isEnabled) {
  // The two sides are equal just when the state is wrong: a Disabled widget that should be
  // enabled, or the reverse.
  if (isEnabled == (widget.nowState() == ButtonStateType::Disabled))
    widget.setNowState(isEnabled ? ButtonStateType::Normal : ButtonStateType::Disabled);
}

}  // namespace

void GlobalBuffPanel::created() {
  InitSlot(AttackSlot.get(), GBuffType::DamageEnhance);
  InitSlot(DefenseSlot.get(), GBuffType::HurtReduce);
  InitSlot(DexSlot.get(), GBuffType::Attackspeed);
  InitSlot(MoveSlot.get(), GBuffType::Movespeed);
  const auto changeSpeed = [](int steps) {
    // The step isn't checked here. updateSpeedButtons() hides the button that would leave the
    // range.
    return [steps] { globalBuff().SetGlobalTimeIndex(globalBuff().GetGlobalTimeIndex() + steps); };
  };
  if (SpeedLowBtn) SpeedLowBtn->OnButtonUpEvent.addForever(changeSpeed(-1));
  if (SpeedHighBtn) SpeedHighBtn->OnButtonUpEvent.addForever(changeSpeed(1));
}

void GlobalBuffPanel::InitSlot(const BaseSlot* slot, GBuffType type) {
  UIStateSlot* state = stateOfBuffSlot(slot);
  if (!state) return;
  state->InitStateSlot();
  std::vector<BaseButton*> buttons;
  // The button is looked for under the object of the Disabled state, which stands for an empty
  // buff. If there are several, the first one found charges it.
  if (const ButtonStateSlot* empty = state->GetState(ButtonStateType::Disabled)) empty->object().collect(buttons);
  if (!buttons.empty()) buttons.front()->OnButtonUpEvent.addForever([this, type] { charge(type); });
}

// --- charging

void GlobalBuffPanel::charge(GBuffType type) {
  // Remembered because the verification brings no more than a bool, not the buff it was for.
  activeType_ = type;
  if (GuideManager::Instance().IsInGuiding()) {
    engine::logWarning("引导阶段, 直接获取buff");
    return chargeAndSave(type, BuffTime);
  }
  DataReport::Instance().ReportADRewardStart(ADRewardType::GlobalBuff, nameOfBuff(type));
  // Completion is just logged; the charge waits for the verification. That may come when the panel
  // is gone, so it goes through a Ref that is checked first.
  TamselAdManager::Instance().rewardAd.ShowAd([] { engine::logInfo("Game GBuff reward Ad Complete"); },
                                              [self = engine::Ref(this)](bool isValid) {
                                                if (self) self->onRewardAdVerify(isValid);
                                              });
}

void GlobalBuffPanel::onRewardAdVerify(bool isValid) const {
  engine::logInfo("Game GBuff reward Ad verify");
  if (!isValid) return;
  // The delayed call below copies the type and the seconds instead of using the panel, so a later
  // request can't change which buff is charged.
  DataReport::Instance().ReportADRewardComplete(ADRewardType::GlobalBuff, nameOfBuff(activeType_));
  // The next frame drains the time that the advertisement has taken. That must not come off the new charge.
  Timer::Instance().calls.after(
      0, TimeBase::Frame, [type = activeType_, seconds = BuffTime] { chargeAndSave(type, seconds); },
      OnCancel::Keep);
}

// --- display

void GlobalBuffPanel::frame() {
  UpdateSlot(AttackSlot.get(), GBuffType::DamageEnhance);
  UpdateSlot(DefenseSlot.get(), GBuffType::HurtReduce);
  UpdateSlot(DexSlot.get(), GBuffType::Attackspeed);
  UpdateSlot(MoveSlot.get(), GBuffType::Movespeed);
  UpdateSlot(SpeedSlot.get(), GBuffType::Time);
  updateSpeedButtons();
}

void GlobalBuffPanel::UpdateSlot(const BaseSlot* slot, GBuffType type) {
  UIStateSlot* state = stateOfBuffSlot(slot);
  if (!state) return;
  const GlobalBuff& buffs = globalBuff();
  const bool isSpeed = type == GBuffType::Time;
  // For the game speed, the value shown is the chosen scale, not the highest one that the buff
  // allows.
  const Shown now{.time = buffs.GetBuffTime(type),
                  .value = isSpeed ? buffs.GetGlobalTimeScale() : buffs.GetBuffValue(type, true),
                  .level = buffs.GetBuffLevel(type)};
  // The fill is the part used up: with a BuffTime of 1800 and 450 seconds left, it is 0.75.
  slot->images[0]->setFill(1 - static_cast<float>(now.time) / static_cast<float>(BuffTime));
  slot->images[1]->setFill(buffs.GetBuffLevelDuration(type));
  setEnabled(*state, now.time > 0);
  // The exchange stores the new numbers and hands back the old ones. The fills are set above it,
  // since the progress to the next level can change while these three numbers stay the same. Shown
  // starts at -1, so the first real numbers build the texts.
  if (now == std::exchange(shown_[static_cast<std::size_t>(type)], now)) return;

  // The largest int marks a charge that doesn't run down, so it gets no countdown, and neither
  // does an empty one.
  const bool isDraining = now.time > 0 && now.time != std::numeric_limits<int>::max();
  slot->texts[0]->object().setActive(isDraining);
  if (isDraining) slot->texts[0]->setText(GetTimeStr(now.time, false));
  // The speed is stored as a percentage above normal: 50 gives x1.5 and 0 gives x1. For the other
  // buffs, 20 gives +20%.
  slot->texts[1]->setText(isSpeed ? "x" + engine::toText(static_cast<float>(now.value + 100) / 100)
                                  : fmt::format("+{}%", now.value));
  slot->texts[2]->setText(engine::toText(now.level));
}

void GlobalBuffPanel::updateSpeedButtons() const {
  const GlobalBuff& buffs = globalBuff();
  const int index = buffs.GetGlobalTimeIndex();
  if (SpeedLowBtn) SpeedLowBtn->object().setActive(index != 0);
  if (!SpeedHighBtn) return;
  SpeedHighBtn->object().setActive(index != buffs.GetTimeLevelsCount() - 1);
  // Before the last level, the button stays visible but is Disabled at the index that the Time
  // buff's present value allows.
  setEnabled(*SpeedHighBtn.get(), index != buffs.GetTimeIndexByValue(buffs.GetBuffValue(GBuffType::Time, true)));
}

const engine::Fields& GlobalBuffPanel::fields() {
  using P = GlobalBuffPanel;
  // BuffTime has a minimum of 1 because UpdateSlot() divides by it.
  static const engine::Fields list = engine::Fields::of<P>({
      {"AttackSlot", &P::AttackSlot, "the slot of the buff for damage"},
      {"DefenseSlot", &P::DefenseSlot, "the slot of the buff for resistance"},
      {"DexSlot", &P::DexSlot, "the slot of the buff for attack speed"},
      {"MoveSlot", &P::MoveSlot, "the slot of the buff for move speed"},
      {"SpeedSlot", &P::SpeedSlot, "the slot of the game speed"},
      {"SpeedLowBtn", &P::SpeedLowBtn, "the button that lowers the game speed"},
      {"SpeedHighBtn", &P::SpeedHighBtn, "the button that raises it"},
      {"BuffTime", &P::BuffTime, "the seconds of charge for one advertisement", {.min = 1}},
  });
  return list;
}

}  // namespace game
