/*
 * Keeps the fight buttons in step with the player's profile. created() hooks up the button events,
 * the panel's enter event and the outside notifications; after that, changes arrive in two ways.
 * Card draws and gifts are announced by events, while the auto battle switch, the gift's remaining
 * time and the buff lights are polled in frame(). A press on the auto battle button flips
 * AutoRollEnabled, and CheckConfigAI() derives the button's look and AutoBattleEnabled from that
 * flag and GameConfig.
 */
#include "screens/run/main_middle_group.h"

#include <string>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "framework/event_system.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "framework/ui_load_path.h"
#include "profile/player.h"
#include "screens/menus/game_unlock_button_comp.h"
#include "screens/tutorial/guide_manager.h"
#include "services/data_report.h"
#include "ui/panels/base_ui.h"
#include "ui/ui_manager.h"
#include "ui/ui_texts.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/ui_state_slot.h"

namespace game {
namespace {

constexpr int giveUpText = 29;
constexpr int noCardDrawText = 450;

void CheckGlobalBuff(const engine::Ref<UIStateSlot>& slot, GBuffType type) {
  const bool isOn = GameManager::Instance().Player->GlobalBuff.GetBuffTime(type) > 0;
  if (slot) slot->setNowState(isOn ? ButtonStateType::Normal : ButtonStateType::Disabled);
}

// The run may have ended while the question was open.
void giveUpRun() {
  const GameManager& game = GameManager::Instance();
  BaseActor* hero = game.ActorManager->PlayerActor();
  if (!hero || game.IsGameOver) return;
  DataReport::Instance().ReportStageGiveUp();
  // Zeroed before KillSelf(), so whatever the death sets off already finds the new value.
  game.Player->Res.resurrectionAD = 0;
  hero->reactions.KillSelf();
}

}  // namespace

void MainMiddleGroup::created() {
  listen();
  // Without a BaseUI on the same object enter() is never called, and the global buff button is
  // then changed only by its event.
  if (auto* panel = object().get<BaseUI>()) panel->OnEnterEvent.addForever([this] { enter(); });
  if (skillBtn) skillBtn->OnButtonUpEvent.addForever([this] { RefreshCard(); });
  if (giveupBtn) giveupBtn->OnButtonUpEvent.addForever([this] { GiveUp(); });
  if (AutoFightBtn) {
    AutoFightBtn->OnButtonUpEvent.addForever([this] { AutoFightClick(); });
    // The lock sits on the button's own object. If there is none, autoFightLock_ stays empty and
    // auto battle counts as unlocked.
    autoFightLock_ = AutoFightBtn->object().get<GameUnlockButtonComp>();
  }
  // The gift hooks report only later changes, so a gift already on offer is picked up here.
  showGift();
  RefreshUI();
}

// The callbacks capture this, so their registrations are kept in listeners_ and not dropped at the
// end of the function.
void MainMiddleGroup::listen() {
  const auto on = [this](EventType type, EventSystem::Listener listener) {
    listeners_.push_back(EventSystem::Instance().AddListener(type, std::move(listener)));
  };
  on(EventType::CARD_DRAW_CHANGE, [this](EventArguments) { RefreshUI(); });
  // The tutorial takes the same path as a press, so the lock check and the save apply to it too.
  on(EventType::GuideToClickAutoFight, [this](EventArguments) { AutoFightClick(); });
  on(EventType::ShowGlobalBuffBtn, [this](EventArguments) {
    if (GlobalBuffBtn) GlobalBuffBtn->setActive(true);
  });
  PlayerPush::Hooks& gifts = GameManager::Instance().Player->Push.hooks;
  listeners_.push_back(gifts.offered.add([this](const PushGift&) { showGift(); }));
  listeners_.push_back(gifts.removed.add([this] { showGift(); }));
}

void MainMiddleGroup::enter() {
  RefreshUI();
  CheckConfigAI();
  RefreshGlobalBuffBtn();
}

void MainMiddleGroup::frame() {
  CheckConfigAI();
  showGiftTime();
  CheckGlobalBuff(AttackBuffSlot, GBuffType::DamageEnhance);
  CheckGlobalBuff(DefenseBuffSlot, GBuffType::HurtReduce);
  CheckGlobalBuff(MoveBuffSlot, GBuffType::Movespeed);
  CheckGlobalBuff(DexBuffSlot, GBuffType::Attackspeed);
  CheckGlobalBuff(TimeBuffSlot, GBuffType::Time);
}

// --- cards and giving up

void MainMiddleGroup::RefreshUI() {
  const int draws = GameManager::Instance().Player->Res.CardDrawCnt();
  if (skillBtnChoiceNumText) skillBtnChoiceNumText->setText(std::to_string(draws));
}

void MainMiddleGroup::RefreshCard() {
  UIManager& ui = UIManager::Instance();
  if (GameManager::Instance().Player->Res.IsCardDrawEnough())
    ui.PushUI(PanelType::PopSkill);
  else
    ui.effects.ShowUITip(UITexts::Instance().GetUIText(noCardDrawText));
}

void MainMiddleGroup::GiveUp() {
  UIManager::Instance().ShowSureTipWindow(UITexts::Instance().GetUIText(giveUpText), giveUpRun, {});
}

// --- auto battle

bool MainMiddleGroup::isAutoFightUnlocked() const { return !autoFightLock_ || autoFightLock_->IsUnlock; }

void MainMiddleGroup::AutoFightClick() {
  if (!isAutoFightUnlocked()) return;
  Player& player = *GameManager::Instance().Player;
  player.Config.AutoRollEnabled = !player.Config.AutoRollEnabled;
  // Applied at once, so the button and AutoBattleEnabled are up to date before the save.
  CheckConfigAI();
  player.Save();
}

// The switch is AutoRollEnabled, which events can change too. AutoBattleEnabled only lets the hero's AI act at
// all.
void MainMiddleGroup::CheckConfigAI() {
  PlayerConfig& config = GameManager::Instance().Player->Config;
  // A reference, so the assignment below changes GameConfig itself and the value sticks. Say it is
  // false and AutoRollEnabled is true: mayAct and AutoBattleEnabled both become true. When the
  // next press clears AutoRollEnabled, the button goes back to Normal, but mayAct stays true and
  // so does AutoBattleEnabled. While the button is locked, the value is passed on unchanged.
  bool& mayAct = GameConfig::Instance().PlayerBaseAutoEnable;
  if (AutoFightBtn && isAutoFightUnlocked()) {
    AutoFightBtn->setNowState(config.AutoRollEnabled ? ButtonStateType::Pressed : ButtonStateType::Normal);
    mayAct = mayAct || config.AutoRollEnabled;
  }
  config.AutoBattleEnabled = mayAct;
}

// --- global buffs and gifts

void MainMiddleGroup::RefreshGlobalBuffBtn() {
  constexpr int chapter = GameConfig::GuideGlobalBuffChapterID, lastStep = 2;
  const GuideManager& guide = GuideManager::Instance();
  // The buffs count as introduced if the tutorial is finished, has reached a later chapter, or is
  // in this chapter at step 2.
  const bool isIntroduced =
      guide.IsFinishGuide() || guide.CurGuideChapterID() > chapter || guide.IsInGuideTheStep(chapter, lastStep);
  if (GlobalBuffBtn) GlobalBuffBtn->setActive(isIntroduced);
}

void MainMiddleGroup::showGift() {
  const auto& gifts = GameManager::Instance().Player->Push.PushGifts();
  // Only the first gift in the list is shown. With an empty list the old icon stays, since the
  // button is hidden anyway.
  if (GiftIcon && !gifts.empty()) GiftIcon->setSprite(UILoadPath::GiftPath + gifts.front()->Icon);
  if (PushGiftBtn) PushGiftBtn->object().setActive(!gifts.empty());
}

void MainMiddleGroup::showGiftTime() {
  const auto& gifts = GameManager::Instance().Player->Push.PushGifts();
  // The label is set only when the number differs from the last one shown. shownGiftSeconds_
  // starts at -1, so a first Duration of 90 is written, further frames at 90 return here, and 89
  // is written again.
  if (!GiftTimeText || gifts.empty() || gifts.front()->Duration == shownGiftSeconds_) return;
  shownGiftSeconds_ = gifts.front()->Duration;
  GiftTimeText->setText(GetTimeStr(shownGiftSeconds_, false));
}

const engine::Fields& MainMiddleGroup::fields() {
  using P = MainMiddleGroup;
  static const engine::Fields list = engine::Fields::of<P>({
      {"skillBtn", &P::skillBtn, "opens the card draw"},
      {"skillBtnChoiceNumText", &P::skillBtnChoiceNumText, "the card draws that are left"},
      {"giveupBtn", &P::giveupBtn, "gives the run up"},
      {"AutoFightBtn", &P::AutoFightBtn, "switches auto battle, and is Pressed while that is on"},
      {"PushGiftBtn", &P::PushGiftBtn, "shown while a gift is on offer"},
      {"GiftIcon", &P::GiftIcon, "the gift's icon"},
      {"GiftTimeText", &P::GiftTimeText, "the time for which the gift is still on offer"},
      {"GlobalBuffBtn", &P::GlobalBuffBtn, "hidden until the tutorial has introduced the global buffs"},
      {"AttackBuffSlot", &P::AttackBuffSlot, "Normal while the global buff for damage runs, else Disabled"},
      {"DefenseBuffSlot", &P::DefenseBuffSlot, "the same for resistance"},
      {"MoveBuffSlot", &P::MoveBuffSlot, "the same for move speed"},
      {"DexBuffSlot", &P::DexBuffSlot, "the same for attack speed"},
      {"TimeBuffSlot", &P::TimeBuffSlot, "the same for game speed"},
  });
  return list;
}

}  // namespace game
