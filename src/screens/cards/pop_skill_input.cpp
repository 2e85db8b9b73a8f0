// What the player does in the card draw: selecting, confirming, reading keywords and redrawing.
#include <numeric>
#include <utility>

#include "engine/core/log.h"
#include "engine/scene/scene.h"
#include "framework/game_manager.h"
#include "presentation/audio_manager.h"
#include "profile/player.h"
#include "progression/rogue_card_display.h"
#include "screens/cards/keyword_tips.h"
#include "screens/cards/pop_skill.h"
#include "screens/cards/rogue_card_box.h"
#include "screens/tutorial/guide_manager.h"
#include "services/data_report.h"
#include "services/tamsel_ad.h"
#include "ui/lists/base_scroll_rect.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/base_text.h"

namespace game {

// ClickHotSpot stops new touches only. A finger that was already down still delivers its release.
void PopSkill::bindButtons() {
  const auto onClick = [this](const engine::Ref<BaseButton>& button, std::function<void()> action) {
    button->OnButtonUpEvent.addForever([this, run = std::move(action)] {
      if (!isBusy() && !closesTips()) run();
    });
  };
  onClick(ChoiceBtn, [this] { SelectBtnClick(); });
  onClick(refreshBtn, [this] { RefreshBtnClick(); });
  onClick(rewardBtn, [this] { RewardBtnClick(); });
  onClick(AutoSelectButton, [this] { ClickAutoSelect(isAutoSelect_ ? 1 : 0); });
}

// The description lies inside its list and passes drags on by itself. The card's button lies outside.
void PopSkill::bindPointer(int slot) {
  using engine::Pointer;
  constexpr float dragStep = 0.01f;
  BaseButton& button = *slotAt(slot).button.get();
  BaseText& description = *slotAt(slot).box->RogueDesText.get();
  const engine::Ref<BaseScrollRect> list = slotAt(slot).box->ScrollRect;
  const auto scrolls = [list] { return list->range().y > 0; };
  const auto resetDistance = [this](const Pointer&) { nowDragDistance_ = 0; };

  button.OnButtonUpEvent.addForever([this, slot] { clickCard(slot); });
  button.OnBeginDragEvent.addForever([list, scrolls](const Pointer& pointer) {
    if (scrolls()) list->beginDrag(pointer);
  });
  button.OnDragEvent.addForever([this, list](const Pointer& pointer) {
    nowDragDistance_ += dragStep;
    if (list->isDrag()) list->drag(pointer);
  });
  button.OnEndDragEvent.addForever([this, list](const Pointer& pointer) {
    nowDragDistance_ = 0;
    if (list->isDrag()) list->endDrag(pointer);
  });

  description.PointUpEvent.addForever([this, slot](const Pointer& touch) { clickDescription(slot, touch); });
  description.OnBeginDragEvent.addForever(resetDistance);
  description.OnEndDragEvent.addForever(resetDistance);
  description.OnDragEvent.addForever([this, scrolls](const Pointer&) {
    if (scrolls()) nowDragDistance_ += dragStep;
  });
}

// --- selecting

// While the tutorial explains the cards, the keys are for its own panel.
void PopSkill::readKeys() {
  sinceDeal_ = isBusy() ? 0 : sinceDeal_ + scene().frameTime();
  if (GuideManager::Instance().IsInGuiding()) return;
  const CardKeys::Request request =
      keys_.read(UIManager::Instance().input(), selectedSlot(), cardCount(), sinceDeal_);
  if (isBusy()) return;
  if (request.select) select(*request.select);
  if (request.confirms) SelectBtnClick();
}

// A tap right after the deal was aimed at nothing yet.
bool PopSkill::takesClick() {
  const bool isTap = std::exchange(nowDragDistance_, 0.0f) <= DragRange;
  return isTap && !isBusy() && sinceDeal_ >= BaseButton::deafTime;
}

// A tap beside an explanation closes it. If the player has asked for that explanation, the tap does nothing else.
bool PopSkill::closesTips() {
  if (!buffTipWindow->isShown()) return false;
  buffTipWindow->hide();
  return buffTipWindow->isAskedFor;
}

void PopSkill::clickCard(int slot) {
  if (!takesClick() || closesTips()) return;
  slot == selectedSlot() ? SelectBtnClick() : select(slot);
}

// While the tutorial explains the cards, a keyword counts as the card: its explanation would open below the cover,
// where nobody could close it.
void PopSkill::clickDescription(int slot, const engine::Pointer& touch) {
  if (!takesClick()) return;
  const RogueCardBox& box = *slotAt(slot).box.get();
  const int keyword = box.RogueDesText->GetClickLinkIndex(touch);
  if (keyword == -1 || GuideManager::Instance().IsInGuiding()) return clickCard(slot);
  ClickAutoSelect(1);
  buffTipWindow->ShowBuffTip(box, cardIn(slot), {keyword}, &touch);
}

void PopSkill::select(int slot) {
  constexpr int lastStageWithTips = 5;
  ClickAutoSelect(1);
  highlight(slot);
  if (GameManager::Instance().Player->maxStage() <= lastStageWithTips) showAllBuffTips(slot);
}

void PopSkill::showAllBuffTips(int slot) {
  Slot& selected = slots_[static_cast<std::size_t>(slot)];
  GuideManager& guide = GuideManager::Instance();
  const engine::Object& target = selected.button->object();
  if (guide.IsInGuideTheStep(&target)) return guide.InvokeClickTargetEvent(&target);
  if (!std::exchange(selected.firstClickCard, false)) return;
  std::vector<int> keywords(cardIn(slot).Buffs.size());
  std::iota(keywords.begin(), keywords.end(), 0);
  buffTipWindow->ShowBuffTip(*selected.box.get(), cardIn(slot), keywords, nullptr);
}

// The player gets the card that is highlighted, whether a touch or the countdown has selected it.
void PopSkill::SelectBtnClick() {
  const int slot = selectedSlot();
  if (slot == -1) return;
  leave(slot);
  ClickAutoSelect(1);
  GuideManager::Instance().InvokeClickTargetEvent(&ChoiceBtn->object());
}

// --- redrawing

void PopSkill::CheckRefreshBtnState() {
  const bool hasAdvertisement = TamselAdManager::Instance().rewardAd.CanGetAd();
  const bool hasGold = GameManager::Instance().Player->Res.IsGoldEnough(1);
  rewardBtn->object().setActive(refreshNum_ > 0 && hasAdvertisement);
  refreshBtn->object().setActive(refreshNum_ > 0 && !hasAdvertisement && hasGold);
  refreshCostText->SetColor(canPayRedraw() ? 0 : 1);
}

bool PopSkill::canPayRedraw() const { return GameManager::Instance().Player->Res.Gold() > RefreshCost; }

void PopSkill::RefreshBtnClick() {
  if (refreshNum_ <= 0 || !canPayRedraw()) {
    AudioManager::Instance().PlaySound("ui_not_enough");
    return;
  }
  GameManager::Instance().Player->Res.RemoveGold(RefreshCost);
  redraw();
}

void PopSkill::RewardBtnClick() {
  DataReport::Instance().ReportADRewardStart(ADRewardType::RefreshCard, "");
  const auto verify = [panel = engine::Ref(this)](bool isValid) {
    if (panel) panel->onRewardAdVerify(isValid);
  };
  TamselAdManager::Instance().rewardAd.ShowAd([] { engine::logInfo("Game reward Ad Complete"); }, verify);
}

// The answer may come late, when there is no longer an offer to redraw.
void PopSkill::onRewardAdVerify(bool isValid) {
  engine::logInfo("Game reward Ad verify");
  if (!isValid) return;
  DataReport::Instance().ReportADRewardComplete(ADRewardType::RefreshCard, "");
  if (isOpen() && !isLeaving() && refreshNum_ > 0) redraw();
}

void PopSkill::redraw() {
  --refreshNum_;
  AudioManager::Instance().PlaySound("ui_redraw");
  InitSelectState();
  ClickAutoSelect(1);
  RefreshSlotList();
}

}  // namespace game
