#include "screens/unlocks/unlock_card_tip_panel.h"

#include <utility>

#include "engine/canvas/element.h"
#include "engine/canvas/text/label.h"
#include "engine/clips/clip_player.h"
#include "engine/core/log.h"
#include "engine/core/number_text.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "engine/scene/scene.h"
#include "engine/scene/template.h"
#include "engine/scene/templates.h"
#include "screens/cards/card_look.h"
#include "screens/cards/tip_place.h"
#include "screens/ui_content_manager.h"
#include "screens/unlocks/game_unlock_tip_panel.h"
#include "screens/unlocks/unlock_card_slot.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/base_slot.h"
#include "ui/widgets/ui_fx.h"

namespace game {
namespace {

constexpr std::string_view shakeBox = "CardUnlock_2", exitBox = "CardUnlock_3";

}  // namespace

void UnlockCardTipPanel::created() {
  object().get<BaseUI>()->OnEnterEvent.addForever([this] { OnEnter(); });
}

engine::ClipPlayer& UnlockCardTipPanel::animation() const { return *object().get<engine::ClipPlayer>(); }

bool UnlockCardTipPanel::isShakingChest() const {
  return animation().isPlaying() && animation().current()->name == shakeBox;
}

void UnlockCardTipPanel::OnEnter() {
  Reset();
  cardsList_ = UIContentManager::Instance().CardDisplayList;
  HideBuffTipWindow();
  CurPopupCardSlot->ChangeScale(0);
  ScrollViewT->setActive(false);
  JumpAllBtn->setActive(false);
  TextRemainCardsCountParentT->setActive(true);
  showRemainingCount(cardsList_.size());
  ShowPopupVfx(false);
}

void UnlockCardTipPanel::Reset() {
  cardsList_.clear();
  isChestLeaving_ = isStartShowCards_ = isFinishAll_ = false;
  curPopupCardIndex_ = -1;
  showCardsTick_ = showCardsDuration_ = 0;
  shakeBoxAniState_ = ShakeBoxAniState::Wait;
}

void UnlockCardTipPanel::showRemainingCount(std::size_t count) {
  TextRemainCardsCount->setText(engine::toText(static_cast<int>(count)));
}

void UnlockCardTipPanel::ShowPopupVfx(bool isShown) {
  for (const engine::Ref<UIFX>& effect : {PopupCardVfx1, PopupCardVfx2}) isShown ? effect->Play() : effect->Stop();
}

// --- taps

void UnlockCardTipPanel::ClickBg() {
  if (isFinishAll_) return leaveForGame();
  switch (shakeBoxAniState_) {
    case ShakeBoxAniState::Wait:
      ClickWhenInWaitState();
      shakeBoxAniState_ = ShakeBoxAniState::NormalPlaying;
      break;
    case ShakeBoxAniState::NormalPlaying:
      ClickWhenInNormalPlayingState();
      shakeBoxAniState_ = ShakeBoxAniState::QuickPlaying;
      break;
    case ShakeBoxAniState::QuickPlaying:
      engine::logWarning("快速播放中, 点击无效!");
      break;
    case ShakeBoxAniState::None:
      break;
  }
}

void UnlockCardTipPanel::ClickWhenInWaitState() {
  if (isChestLeaving_) return;
  JumpAllBtn->setActive(true);
  ++curPopupCardIndex_;
  if (curPopupCardIndex_ >= std::ssize(cardsList_)) return FinishAllCardsPopup();
  ShowPopupVfx(false);
  CurPopupCardSlot->Init(cardsList_[static_cast<std::size_t>(curPopupCardIndex_)], CardSlotFuncType::OnlyPopup, 0);
  animation().play(shakeBox);
}

void UnlockCardTipPanel::ClickWhenInNormalPlayingState() {
  if (isShakingChest()) animation().speed = 2;
}

void UnlockCardTipPanel::leaveForGame() {
  UIManager::Instance().CloseUI(PanelType::UnlockCardTip);
  GameUnlockTipPanel::announce();
}

// --- the chest

void UnlockCardTipPanel::ClickWhenInPreState() {
  constexpr float backState = 0.82f;  // the part of the clip that it skips to
  PopupCardVfx2->Play();
  showRemainingCount(cardsList_.size() - static_cast<std::size_t>(curPopupCardIndex_) - 1);
  if (isShakingChest()) animation().seek(backState * animation().current()->length);
}

void UnlockCardTipPanel::FinishAllCardsPopup() {
  if (std::exchange(isChestLeaving_, true)) return;
  ImageChest->get<engine::Element>()->setScale({1, 1});
  animation().play(exitBox);
  TextRemainCardsCountParentT->setActive(false);
  CurPopupCardSlot->ChangeScale(0);
  ScrollViewT->setActive(true);
  for (engine::Object* card : CardsParent->children()) card->setActive(false);
}

// --- the grid

void UnlockCardTipPanel::ShowUnlockCards() {
  constexpr float delayStep = 0.2f, pause = 0.3f;
  JumpAllBtn->setActive(false);
  for (engine::Object* card : CardsParent->children()) card->setActive(false);
  showCardsTick_ = 0;
  showCardsDuration_ = pause;
  isStartShowCards_ = true;
  for (std::size_t i = 0; i < cardsList_.size(); ++i) {
    const float delay = delayStep * static_cast<float>(i);
    UnlockCardSlot& slot = gridSlot(i);
    slot.object().setActive(true);
    slot.Init(cardsList_[i], CardSlotFuncType::OnlyShow, delay);
    showCardsDuration_ += delay;
  }
}

UnlockCardSlot& UnlockCardTipPanel::gridSlot(std::size_t index) {
  if (index < CardsParent->children().size()) return *CardsParent->children()[index]->get<UnlockCardSlot>();
  const auto source = UIManager::Instance().templates().find("ui", UnlockCardTemplate);
  UnlockCardSlot& slot = *source->copy(scene(), CardsParent.get()).get<UnlockCardSlot>();
  slot.displaySlot->buttons[0]->OnButtonUpEvent.addForever([this, &slot] { ShowClickCardInfo(slot); });
  return slot;
}

void UnlockCardTipPanel::frame() {
  if (!isStartShowCards_ || isFinishAll_) return;
  showCardsTick_ += scene().frameTime();
  isFinishAll_ = showCardsTick_ >= showCardsDuration_;
}

// --- the tip of a card in the grid

void UnlockCardTipPanel::ShowClickCardInfo(UnlockCardSlot& slot) {
  constexpr float growth = 0.06f;
  const bool wasOpen = curShowCardsSlot_.get() == &slot;
  HideBuffTipWindow();
  if (wasOpen) return;
  curShowCardsSlot_ = &slot;
  slot.ChangeScale(slot.InitScale + growth);
  const RogueCardDisplay& card = *slot.displayData();
  BuffTipName->setText(card.Name);
  BuffTipText->setText(levelsOfGroup(card.Group, card.CurrentLevel, &ResRogueCard::desc));
  BuffTipWindow->setActive(true);
  const engine::Vec2 finger = slot.displaySlot->buttons[0]->pointerData().position;
  placeTip(*BuffTipWindow.get(), *CardsParent->parent(), finger, object());
}

void UnlockCardTipPanel::HideBuffTipWindow() {
  BuffTipWindow->setActive(false);
  curShowCardsSlot_ = {};
  RenewCards();
}

void UnlockCardTipPanel::RenewCards() {
  for (const engine::Object* card : CardsParent->children()) card->get<UnlockCardSlot>()->Renew();
}

// --- fields and operations

const engine::Fields& UnlockCardTipPanel::fields() {
  using P = UnlockCardTipPanel;
  static const engine::Fields list = engine::Fields::of<P>({
      {"ScrollViewT", &P::ScrollViewT, "the grid's view, hidden until the chest leaves"},
      {"CardsParent", &P::CardsParent, "the parent of the grid's cards"},
      {"UnlockCardTemplate", &P::UnlockCardTemplate, "the template of such a card, in the bundle \"ui\""},
      {"JumpAllBtn", &P::JumpAllBtn, "the skip button, shown while cards pop out"},
      {"ImageChest", &P::ImageChest, "the chest"},
      {"BuffTipWindow", &P::BuffTipWindow, "the tip that lists a card's levels"},
      {"BuffTipName", &P::BuffTipName, "its title"},
      {"BuffTipText", &P::BuffTipText, "its body"},
      {"CurPopupCardSlot", &P::CurPopupCardSlot, "the card that pops out of the chest"},
      {"PopupCardVfx1", &P::PopupCardVfx1, "an effect of that card"},
      {"PopupCardVfx2", &P::PopupCardVfx2, "its light, which is played a second time"},
      {"TextRemainCardsCount", &P::TextRemainCardsCount, "the number of cards in the chest"},
      {"TextRemainCardsCountParentT", &P::TextRemainCardsCountParentT, "what holds this number"},
  });
  return list;
}

std::span<const engine::Operation> UnlockCardTipPanel::operations() {
  using engine::call;
  using P = UnlockCardTipPanel;
  static constexpr engine::Operation list[] = {
      {"ClickBg", call<&P::ClickBg>},
      {"FinishAllCardsPopup", call<&P::FinishAllCardsPopup>},
      {"HideBuffTipWindow", call<&P::HideBuffTipWindow>},
      {"PlayPopupVfx", call<&P::PlayPopupVfx>},
      {"ClickWhenInPreState", call<&P::ClickWhenInPreState>},
      {"SetShakeBoxAniState", call<&P::SetShakeBoxAniState>},
      {"ShowUnlockCards", call<&P::ShowUnlockCards>},
  };
  return list;
}

}  // namespace game
