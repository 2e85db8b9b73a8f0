#include "screens/ending/resurrection_panel.h"

#include <utility>

#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/core/log.h"
#include "engine/core/number_text.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "engine/scene/scene.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "profile/player.h"
#include "services/data_report.h"
#include "services/tamsel_ad.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"

namespace game {

void ResurrectionPanel::created() {
  if (auto* panel = object().get<BaseUI>()) panel->OnEnterEvent.addForever([this] { OnEnter(); });
  if (resurrectBtn) resurrectBtn->OnButtonUpEvent.addForever([this] { ResurrectClick(); });
  if (lostBtn) lostBtn->OnButtonUpEvent.addForever([this] { DefeatClick(); });
  resurrected_ = EventSystem::Instance().AddListener(EventType::PLAYER_RESURRECTION_SUCCESS, [](EventArguments) {
    UIManager::Instance().CloseUI(PanelType::Resurrection);
  });
}

void ResurrectionPanel::OnEnter() {
  Over_ = false;
  waitTime_ = static_cast<float>(maxWaitTime);
}

// The last boss may have fallen together with the hero.
void ResurrectionPanel::frame() {
  if (Over_) return;
  if (waitTime_ <= 0 || GameManager::Instance().isWon) return DefeatClick();
  waitTime_ -= scene().frameTime();
  showTime();
}

void ResurrectionPanel::showTime() {
  if (TipTime) TipTime->setText(engine::toText(static_cast<int>(waitTime_)));
  if (timeRing) timeRing->setFill(waitTime_ / static_cast<float>(maxWaitTime));
}

// A run that has been won is not lost, and paid, as well.
void ResurrectionPanel::DefeatClick() {
  if (std::exchange(Over_, true)) return;
  UIManager& ui = UIManager::Instance();
  ui.CloseUI(PanelType::Resurrection);
  if (!GameManager::Instance().isWon) ui.PushUI(PanelType::Defeat);
  EventSystem::Instance().PostEvent(EventType::PLAYER_RESURRECTION_FAIL);
}

void ResurrectionPanel::ResurrectClick() {
  if (Over_) return;
  DataReport::Instance().ReportADRewardStart(ADRewardType::Resurrection, "");
  TamselAdManager::Instance().rewardAd.ShowAd([] { engine::logInfo("Game reward Ad Complete"); },
                                              [self = engine::Ref(this)](bool isValid) {
                                                if (self) self->onRewardAdVerify(isValid);
                                              });
}

void ResurrectionPanel::onRewardAdVerify(bool isValid) const {
  engine::logInfo("Game reward Ad verify");
  if (!isValid || Over_) return;
  DataReport::Instance().ReportADRewardComplete(ADRewardType::Resurrection, "");
  const Player::Transaction transaction(*GameManager::Instance().Player);
  EventSystem::Instance().PostEvent(EventType::PLAYER_RESURRECTION_SUCCESS);
}

const engine::Fields& ResurrectionPanel::fields() {
  using P = ResurrectionPanel;
  static const engine::Fields list = engine::Fields::of<P>({
      {"TipTime", &P::TipTime, "the label of the seconds left"},
      {"timeRing", &P::timeRing, "the image that empties as they run out"},
      {"resurrectBtn", &P::resurrectBtn, "the button that shows the advertisement"},
      {"lostBtn", &P::lostBtn, "the button that gives up"},
      {"maxWaitTime", &P::maxWaitTime, "the seconds of the countdown", {.min = 1}},
  });
  return list;
}

}  // namespace game
