#include "screens/cards/pop_skill.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/canvas/element.h"
#include "engine/canvas/image.h"
#include "engine/core/log.h"
#include "engine/core/number_text.h"
#include "engine/scene/ref_field.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "presentation/audio_manager.h"
#include "profile/player.h"
#include "progression/rogue_manager.h"
#include "screens/cards/keyword_tips.h"
#include "screens/cards/offer_rules.h"
#include "screens/cards/rogue_card_box.h"
#include "screens/tutorial/guide_manager.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/base_text.h"
#include "ui/widgets/button_state_slot.h"

namespace game {
namespace {

namespace CardClip {
constexpr std::string_view enter = "cardEnter", enterArtifact = "card_red_break", exit = "cardExit";
constexpr std::string_view selected = "pressedSlotEnter", taken = "ChoiceDown";
}  // namespace CardClip

// The over events of a card's Normal slot. Its Pressed slot has only `Finished`.
enum CardSignal { Finished, HasLeft, ShowsFace, CardSignalCount };

void postInteractionSuccess() { EventSystem::Instance().PostEvent(EventType::INTERACTIVE_EVENT_SUCCESS); }

}  // namespace

// --- opening and closing

void PopSkill::created() {
  buffTipWindow->hide();
  refreshCostText->label().setText(engine::toText(RefreshCost));
  for (const engine::Object* child : slotlist->children()) {
    slots_.push_back({child->get<BaseButton>(), child->get<RogueCardBox>()});
    bindSignals(child->siblingIndex());
    bindPointer(child->siblingIndex());
  }
  bindButtons();
  object().get<BaseUI>()->OnEnterEvent.addForever([this] {
    CheckPanel();
    if (isOpen()) OnEnter();
  });
}

void PopSkill::bindSignals(int index) {
  const Slot slot = slotAt(index);
  slot.button->InitStateSlot();  // The button is created after the panel.
  ButtonStateSlot& normal = *slot.button->GetState(ButtonStateType::Normal);
  ButtonStateSlot& pressed = *slot.button->GetState(ButtonStateType::Pressed);

  for (ButtonStateSlot* state : {&normal, &pressed}) {
    state->OverEvent.resize(CardSignalCount);
    // A clip that is missing, or has no events, must not leave the panel waiting for them.
    state->object().get<engine::ClipPlayer>()->ended.addForever([state](const engine::Clip& clip) {
      if (!clip.events.empty()) return;
      const bool enters = clip.name == CardClip::enter || clip.name == CardClip::enterArtifact;
      if (enters) state->PlayOverEvent(ShowsFace);
      if (enters || clip.name == CardClip::taken) state->PlayOverEvent(Finished);
      if (clip.name == CardClip::exit) state->PlayOverEvent(HasLeft);
    });
  }
  normal.OverEvent[ShowsFace].addForever([slot] { slot.box->content->setActive(true); });
  normal.OverEvent[Finished].addForever([this, slot] {
    slot.button->ShowHotSpot();
    PushCards();
  });
  normal.OverEvent[HasLeft].addForever([this, slot] {
    slot.button->HideHotSpot();
    takeChosenCard();
  });
  // A single card has no other whose exit could be waited for.
  pressed.OverEvent[Finished].addForever([this] {
    if (cardCount() == 1) takeChosenCard();
  });
}

void PopSkill::CheckPanel() {
  refreshNum_ = 1;
  GetNewRoguelikeGroup();
  ReadDataToUpdateUI();
  if (CheckPoolAndChoiceNum(0)) return;
  UIManager::Instance().ForceCloseUI(PanelType::PopSkill);
  engine::logWarning("没次数或者卡池为空，面板关闭");
}

void PopSkill::OnEnter() {
  AudioManager::Instance().StopAllSfx();
  InitSelectState();
  const PlayerConfig& config = GameManager::Instance().Player->Config;
  ClickAutoSelect(config.AutoRollEnabled || config.AutoChooseRogueCard ? 0 : 1);
}

void PopSkill::TryToGuideWhenEnter() {
  GuideManager& guide = GuideManager::Instance();
  if (!guide.IsInGuideTheStep(&object())) return;
  ClickAutoSelect(1);
  guide.SetCurGuideData();
  guide.ShowGuideUI(false);
}

bool PopSkill::isOpen() const { return UIManager::Instance().UIisEnabled(PanelType::PopSkill); }
bool PopSkill::isBusy() const { return ClickHotSpot->active(); }

void PopSkill::close() {
  Over = true;
  ranchoiceIndex_.clear();
  ClickHotSpot->setActive(true);
  UIManager::Instance().CloseUI(PanelType::PopSkill);
}

bool PopSkill::CheckPoolAndChoiceNum(int num) const {
  const GameManager& game = GameManager::Instance();
  const bool hasOffer = !game.RogueManager->CurrenOptionalDisplayCards.empty();
  if (!hasOffer) {
    engine::logWarning("卡池没卡");
    postInteractionSuccess();
    engine::logInfo("卡池没卡调用交互成功");
  }
  if (num < game.Player->Res.CardDrawCnt()) return hasOffer;
  engine::logInfo("没有抽卡次数");
  return false;
}

// --- dealing

void PopSkill::RefreshSlotList() {
  GetNewRoguelikeGroup();
  if (!CheckPoolAndChoiceNum(0)) return close();
  Over = false;
  ReadDataToUpdateUI();
}

void PopSkill::GetNewRoguelikeGroup() {
  RogueManager& cards = *GameManager::Instance().RogueManager;
  cards.RandomCardPool(std::min(DisplayNum, static_cast<int>(slots_.size())));
  ranchoiceIndex_ = randomOrder(static_cast<int>(cards.CurrenOptionalDisplayCards.size()));
}

const RogueCardDisplay& PopSkill::cardIn(int slot) const {
  const auto index = static_cast<std::size_t>(ranchoiceIndex_[static_cast<std::size_t>(slot)]);
  return GameManager::Instance().RogueManager->CurrenOptionalDisplayCards[index];
}

void PopSkill::ReadDataToUpdateUI() {
  if (cardCount() == 0) {
    engine::logWarning("卡池抽不出卡,请检查导表和SO");
    close();
    postInteractionSuccess();
    engine::logWarning("so错误调用交互成功");
    return;
  }
  std::vector<RogueCardDisplay> cards;
  cards.reserve(slots_.size());
  for (int slot = 0; slot < cardCount(); ++slot) cards.push_back(cardIn(slot));
  autoSelectIndex_ = hooks.candidate ? hooks.candidate(cardCount()) : automaticCandidate(cards);

  for (std::size_t i = 0; i < slots_.size(); ++i) {
    Slot& slot = slots_[i];
    slot.firstClickCard = true;
    slot.button->setNowState(ButtonStateType::Disabled);  // This also stops the clips of the last offer.
    slot.button->object().setActive(i < cards.size());
    if (i >= cards.size()) continue;
    slot.box->content->setActive(false);
    slot.box->shade->setActive(false);
    slot.box->show(cards[i]);
    slot.box->WorthTag->setActive(isWorthTaking(cards[i], cards));
  }
  ChoiceBtn->setNowState(ButtonStateType::Disabled);
  nowSelectIndex_ = -1;
  nowDragDistance_ = 0;
  buffTipWindow->hide();
  drawsText->setText(engine::toText(GameManager::Instance().Player->Res.CardDrawCnt()));

  pushCardIndex_ = 0;
  ClickHotSpot->setActive(true);
  PushCards();
  CheckRefreshBtnState();
}

void PopSkill::PushCards() {
  if (pushCardIndex_ == -1 || !isOpen()) return;
  readyChoice_ = false;
  if (pushCardIndex_ >= cardCount()) {
    pushCardIndex_ = -1;
    ClickHotSpot->setActive(false);
    // Whoever goes on tapping where the fight's controls were has not seen the offer yet.
    for (const auto& button : {refreshBtn, rewardBtn, AutoSelectButton}) button->appearAnew();
    return;
  }
  const int slot = pushCardIndex_++;
  const bool isArtifact = cardIn(slot).Quality == RogueCardQuality::Artifact;
  slotAt(slot).button->setNowState(ButtonStateType::Normal);
  play(slot, ButtonStateType::Normal, isArtifact ? CardClip::enterArtifact : CardClip::enter);
  play(slot, ButtonStateType::Pressed, CardClip::selected);
}

// A running clip is stopped first, or it would go on in place of a missing one.
void PopSkill::play(int slot, ButtonStateType state, std::string_view clip) const {
  ButtonStateSlot& shown = *slotAt(slot).button->GetState(state);
  shown.object().get<engine::ClipPlayer>()->stop();
  shown.PlayAnimation(clip, false);
}

// --- choosing

void PopSkill::highlight(int slot) {
  if (slot != selectedSlot()) buffTipWindow->hide();
  for (int i = 0; i < cardCount(); ++i) {
    slotAt(i).button->setNowState(i == slot ? ButtonStateType::Pressed : ButtonStateType::Normal);
    slotAt(i).box->shade->setActive(i != slot);
  }
  if (ChoiceBtn->nowState() == ButtonStateType::Disabled) ChoiceBtn->setNowState(ButtonStateType::Normal);
}

int PopSkill::selectedSlot() const {
  for (int slot = 0; slot < cardCount(); ++slot)
    if (slotAt(slot).button->nowState() == ButtonStateType::Pressed) return slot;
  return -1;
}

void PopSkill::leave(int chosen) {
  nowSelectIndex_ = chosen;
  ClickHotSpot->setActive(true);
  buffTipWindow->hide();
  play(chosen, ButtonStateType::Pressed, CardClip::taken);
  for (int slot = 0; slot < cardCount(); ++slot) play(slot, ButtonStateType::Normal, CardClip::exit);
}

// All cards finish leaving in the same frame, and only the first of them may take one.
void PopSkill::takeChosenCard() {
  if (isOpen() && isLeaving() && !std::exchange(readyChoice_, true)) ChoiceCard(nowSelectIndex_);
}

void PopSkill::ChoiceCard(int slot) {
  isSelectCard_ = false;
  if (!CheckPoolAndChoiceNum(0)) return close();
  if (slot < 0 || slot >= cardCount()) return;
  const GameManager& game = GameManager::Instance();
  refreshNum_ = 1;
  game.Player->Res.AddCardDrawCount(-1);
  game.RogueManager->ChooseCard(ranchoiceIndex_[static_cast<std::size_t>(slot)]);
  RefreshSlotList();
  postInteractionSuccess();
}

// --- the countdown

void PopSkill::frame() {
  if (!isOpen()) return;
  readKeys();
  if (Over)
    isSelectCard_ = false;
  else if (isAutoSelect_)
    countDown();
}

// It waits for the cards to enter before it highlights or takes one, because that would cut their clips short.
void PopSkill::countDown() {
  if (nowTime_ > 0) {
    nowTime_ -= Timer::Instance().frameTime();
    showTime();
    if (nowTime_ <= AutoSelectTime && !isBusy() && !std::exchange(isSelectCard_, true))
      highlight(autoSelectIndex_);
    return;
  }
  if (isBusy()) return;
  InitSelectState();
  if (cardCount() < 2) return ChoiceCard(0);
  Over = true;
  highlight(autoSelectIndex_);
  leave(autoSelectIndex_);
}

void PopSkill::InitSelectState() {
  nowTime_ = CostTime;
  showTime();
}

void PopSkill::showTime() {
  constexpr int tickingSeconds = 3;
  AutoSelectImage->setFill(nowTime_ / CostTime);
  const engine::Vec2 wickEnd{AutoSelectImage->fill(), 0.5f};
  spark->setAnchors(wickEnd, wickEnd);

  const int seconds = std::max(static_cast<int>(std::ceil(nowTime_)), 0);
  if (std::exchange(shownSeconds_, seconds) == seconds) return;
  secondsText->setText(engine::toText(seconds));
  if (seconds > 0 && seconds <= tickingSeconds) AudioManager::Instance().PlaySound("ui_tick");
}

void PopSkill::ClickAutoSelect(int i) {
  constexpr float haltedAlpha = 0.5f;
  isSelectCard_ = false;
  isAutoSelect_ = i == 0;
  Over = !isAutoSelect_;
  AutoSelectButton->setNowState(isAutoSelect_ ? ButtonStateType::Pressed : ButtonStateType::Normal);
  countdown->setAlpha(isAutoSelect_ ? 1 : haltedAlpha);
  spark->object().setActive(isAutoSelect_);
  secondsText->object().setActive(isAutoSelect_);
  if (isAutoSelect_) InitSelectState();

  Player& player = *GameManager::Instance().Player;
  if (player.Config.AutoRollEnabled) return;
  player.Config.AutoChooseRogueCard = isAutoSelect_;
  player.Save();
}

// --- fields and operations

const engine::Fields& PopSkill::fields() {
  using P = PopSkill;
  static const engine::Fields list = engine::Fields::of<P>({
      {"DisplayNum", &P::DisplayNum, "the cards of an offer, as far as there are slots", {.min = 1}},
      {"CostTime", &P::CostTime, "the seconds of the countdown", {.min = 0.01}},
      {"AutoSelectTime", &P::AutoSelectTime, "the seconds left when the automatic choice is highlighted"},
      {"RefreshCost", &P::RefreshCost, "the gold for a redraw; the player must own more", {.min = 0}},
      {"DragRange", &P::DragRange, "a touch that drags further is no click; each drag event adds 0.01"},
      {"slotlist", &P::slotlist, "its children are the cards, each with a BaseButton and a RogueCardBox"},
      {"ClickHotSpot", &P::ClickHotSpot, "covers the panel while the cards enter or leave"},
      {"buffTipWindow", &P::buffTipWindow, "explains the keywords"},
      {"ChoiceBtn", &P::ChoiceBtn, "takes the selected card"},
      {"AutoSelectButton", &P::AutoSelectButton, "the switch for automatic choice"},
      {"refreshBtn", &P::refreshBtn, "redraws for gold"},
      {"refreshCostText", &P::refreshCostText, "its price; colour 1 if the player can't pay"},
      {"rewardBtn", &P::rewardBtn, "redraws for an advertisement"},
      {"countdown", &P::countdown, "is faded while automatic choice is off"},
      {"AutoSelectImage", &P::AutoSelectImage, "its fill is the time left"},
      {"spark", &P::spark, "follows the end of that fill"},
      {"secondsText", &P::secondsText, "the seconds left"},
      {"drawsText", &P::drawsText, "the draws left"},
  });
  return list;
}

std::span<const engine::Operation> PopSkill::operations() {
  static constexpr engine::Operation list[] = {
      {"InitSelectState", engine::call<&PopSkill::InitSelectState>},
      {"TryToGuideWhenEnter", engine::call<&PopSkill::TryToGuideWhenEnter>},
  };
  return list;
}

}  // namespace game
