/*
 * Displays one gift and runs its payment through a rewarded advertisement. Refresh() stores a
 * shared gift and fills the widgets, and the frame update then follows its Duration. A click
 * starts the advertisement with its own share of the gift, and a valid result pays that gift,
 * closes the panel and lets go of it here. The slot may be given another gift while an
 * advertisement runs, so the callback does not read nowGift_ to decide what to pay.
 */
#include "screens/offers/push_gift_slot.h"

#include <utility>

#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/core/log.h"
#include "engine/core/number_text.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "framework/timer.h"
#include "framework/ui_load_path.h"
#include "profile/player_push.h"
#include "screens/offers/reward_row.h"
#include "services/data_report.h"
#include "services/tamsel_ad.h"
#include "ui/ui_manager.h"
#include "ui/ui_texts.h"
#include "ui/widgets/base_button.h"

namespace game {

void PushGiftSlot::created() {
  ADButton->OnButtonUpEvent.addForever([this] { ADClick(); });
}

// The gift must not be null, since its members are read at once. The slot was hidden by the panel
// before this and turns itself on here.
void PushGiftSlot::Refresh(std::shared_ptr<PushGift> gift) {
  nowGift_ = std::move(gift);
  object().setActive(true);
  if (TitleText) TitleText->setText(nowGift_->Name);
  GiftIcon->setSprite(UILoadPath::GiftPath + nowGift_->ShowIcon);
  RatioText->setSprite(UITexts::Instance().GetUIImage(nowGift_->Desc));
  // Reward holds the currencies alone, so a further child of the row, such as one for stamina, is
  // hidden for want of an amount.
  showRewardRow(*GiftListT.get(), nowGift_->Reward, [](int amount) { return "x" + engine::toText(amount); });
  UpdateTime();
}

void PushGiftSlot::UpdateTime() {
  // The exchange stores the new time and returns the old one, so comparing and remembering happen
  // in one step. With 61 shown and a Duration of 60, it returns 61 and the text is rewritten; on
  // the next frame it returns 60 and nothing is done.
  if (nowGift_ && std::exchange(shownTime_, nowGift_->Duration) != nowGift_->Duration)
    TimeText->setText(GetTimeStr(nowGift_->Duration, false));
}

// A gift whose time runs out during its advertisement is still paid.
void PushGiftSlot::ADClick() {
  DataReport::Instance().ReportADRewardStart(ADRewardType::PushGift,
                                             nowGift_ ? engine::toText(nowGift_->ID) : "null");
  TamselAdManager::Instance().rewardAd.ShowAd([] { engine::logInfo("Game push gift reward Ad Complete"); },
                                              [self = engine::Ref(this), gift = nowGift_](bool isValid) {
                                                engine::logInfo("Game push gift reward Ad verify");
                                                // The slot may be gone by now, hence the test of
                                                // self. The captured share keeps the gift alive even
                                                // if nowGift_ has changed meanwhile.
                                                if (self && gift && isValid) self->onRewardAdVerify(*gift);
                                              });
}

void PushGiftSlot::onRewardAdVerify(PushGift& gift) {
  DataReport::Instance().ReportADRewardComplete(ADRewardType::PushGift, engine::toText(gift.ID));
  UIManager::Instance().CloseUI(PanelType::PushGift);
  gift.GetReward();
  // If the slot was given another gift during the advertisement, that one stays. The reset cannot
  // destroy the gift in use here, because the callback still holds a share of it.
  if (nowGift_.get() == &gift) nowGift_.reset();
}

const engine::Fields& PushGiftSlot::fields() {
  using S = PushGiftSlot;
  static const engine::Fields list = engine::Fields::of<S>({
      {"ID", &S::ID, "it shows gifts with this styleID"},
      {"TitleText", &S::TitleText, "the gift's name"},
      {"RatioText", &S::RatioText, "the promotional image"},
      {"TimeText", &S::TimeText, "the time that is left"},
      {"GiftIcon", &S::GiftIcon, "the gift's picture"},
      {"GiftListT", &S::GiftListT, "has a BaseSlot for each currency"},
      {"ADButton", &S::ADButton, "shows the advertisement"},
  });
  return list;
}

}  // namespace game
