/*
 * Taps the buttons of the MainMiddleGroup panel on a HUDStage and compares the outcome with what
 * the stage recorded. The fixture opens the panel before a test body runs, so a test arranges
 * player or tutorial data, taps, lets time or frames pass and then reads the result. Panels that a
 * button requests are collected in stage.askedFor, messages in stage.tip(), and the rest shows in
 * player data or in the widgets themselves.
 */
#include "screens/run/main_middle_group.h"

#include <gmock/gmock.h>

#include "engine/canvas/image.h"
#include "engine/core/log.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "screens/hud_stage.h"
#include "screens/tutorial/guide_manager.h"
#include "ui/panels/ui_sure_tip_window.h"
#include "ui/ui_texts.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/ui_state_slot.h"

namespace game {
namespace {

class MainMiddleGroupTest : public testing::Test {
 protected:
  // The answer is a pointer to member, so the same steps can end on either button of the
  // confirmation. The window is looked up after the first wait, when it has had time to open, and
  // the second wait lets the answer take effect before the caller checks it.
  void giveUp(engine::Ref<BaseButton> UISureTipWindow::*answer) {
    stage.tap(panel.giveupBtn->object());
    stage.pass(0.3);
    stage.tap((stage.ui.GetUI<UISureTipWindow>(PanelType::SureTipWindow)->*answer)->object());
    stage.pass(0.3);
  }

  HUDStage stage;
  // Initialised from stage, so it must stay declared after it.
  MainMiddleGroup& panel = stage.open<MainMiddleGroup>(PanelType::MainMiddleGroup);
};

TEST_F(MainMiddleGroupTest, TheCardButtonOpensTheDrawOnlyWhileOneIsLeft) {
  EXPECT_EQ(panel.skillBtnChoiceNumText->text(), "0");
  EXPECT_TRUE(panel.skillBtnChoiceNumText->isShown());
  stage.tap(panel.skillBtn->object());
  EXPECT_EQ(stage.tip(), "现在没有抽卡次数!");
  EXPECT_THAT(stage.askedFor, testing::IsEmpty());

  // No frame passes before the next check, so the label has to follow the count directly.
  stage.player.Res.AddCardDrawCount(1);
  EXPECT_EQ(panel.skillBtnChoiceNumText->text(), "1");
  stage.tap(panel.skillBtn->object());
  EXPECT_THAT(stage.askedFor, testing::ElementsAre(PanelType::PopSkill));
}

TEST_F(MainMiddleGroupTest, TheOtherButtonsOnTheLeftOpenThePackAndTheGlobalBuffs) {
  // The global buff button starts out inactive, so the tutorial has to be finished before a tap
  // can reach it.
  GuideManager::Instance().FinishAllGuide();
  stage.tap(*panel.object().child("Left/Pack"));
  stage.tap(*panel.GlobalBuffBtn.get());
  EXPECT_THAT(stage.askedFor, testing::ElementsAre(PanelType::PopSkillPack, PanelType::GlobalBuff));
}

TEST_F(MainMiddleGroupTest, GivingUpAsksFirstAndEndsInDefeatWithoutAnOffer) {
  const BaseActor& hero = *stage.actors.CreatePlayer();
  // One revival is left on purpose: confirming must clear it, so that the defeat isn't preceded by
  // an offer to revive. Cancelling first shows that the question alone costs no health.
  stage.player.Res.resurrectionAD = 1;
  giveUp(&UISureTipWindow::cancelBtn);
  EXPECT_GT(hero.data.CurHp, 0);

  giveUp(&UISureTipWindow::sureBtn);
  EXPECT_EQ(hero.data.CurHp, 0);
  EXPECT_EQ(stage.player.Res.resurrectionAD, 0);
  stage.pass(6);
  EXPECT_THAT(stage.askedFor, testing::ElementsAre(PanelType::Defeat));
}

TEST_F(MainMiddleGroupTest, ARunThatIsWonCannotBeGivenUp) {
  const BaseActor& hero = *stage.actors.CreatePlayer();
  // The confirmation still opens and is answered with yes, yet the hero keeps his health and the
  // timer goes on.
  stage.manager.IsGameOver = true;
  giveUp(&UISureTipWindow::sureBtn);
  EXPECT_GT(hero.data.CurHp, 0);
  EXPECT_FALSE(stage.timer.isStopped());
}

TEST_F(MainMiddleGroupTest, TheAutoSwitchExplainsItsLockUntilTheFirstBattleIsWon) {
  const BaseButton& button = *panel.AutoFightBtn.get();
  stage.tap(button.object());
  EXPECT_EQ(button.nowState(), ButtonStateType::Disabled);
  EXPECT_FALSE(stage.player.Config.AutoRollEnabled);
  EXPECT_THAT(stage.tip(), testing::HasSubstr("自动战斗"));

  stage.player.setStage(2);
  stage.frames(2);
  // The first tap switches on and the second off again. AutoBattleEnabled is true after both, so
  // the button changes AutoRollEnabled alone.
  for (const bool isOn : {true, false}) {
    stage.tap(button.object());
    EXPECT_EQ(stage.player.Config.AutoRollEnabled, isOn);
    EXPECT_EQ(button.nowState(), isOn ? ButtonStateType::Pressed : ButtonStateType::Normal);
    EXPECT_TRUE(stage.player.Config.AutoBattleEnabled);
  }
}

TEST_F(MainMiddleGroupTest, TheButtonForGlobalBuffsWaitsForItsStepOfTheTutorial) {
  EXPECT_FALSE(panel.GlobalBuffBtn->active());
  // The second case shares the chapter with the first and the third shares the step, so a check of
  // just one of the two numbers would fail here.
  const std::pair<GuideStep, bool> cases[] = {{{105, 2}, true}, {{105, 1}, false}, {{1, 2}, false}};
  for (const auto& one : cases) {
    GuideManager::Instance().SetCurGuideData(one.first.chapter, one.first.step);
    // The tutorial step counts when the panel opens, hence the reopening for each case. The
    // fixture's reference is read afterwards, so reopening must give back the same object.
    stage.ui.Reset();
    stage.open<MainMiddleGroup>(PanelType::MainMiddleGroup);
    EXPECT_EQ(panel.GlobalBuffBtn->active(), one.second) << one.first.chapter << ", " << one.first.step;
  }
  // The last case left the button hidden, so it is the event that shows it, without reopening.
  stage.events.PostEvent(EventType::ShowGlobalBuffBtn);
  EXPECT_TRUE(panel.GlobalBuffBtn->active());
}

TEST_F(MainMiddleGroupTest, OnlyAChargedBuffHasItsLightOn) {
  stage.player.GlobalBuff.ChargeBuffTime(GBuffType::HurtReduce, 60);
  stage.frame();
  EXPECT_EQ(panel.DefenseBuffSlot->nowState(), ButtonStateType::Normal);
  EXPECT_EQ(panel.AttackBuffSlot->nowState(), ButtonStateType::Disabled);
}

TEST_F(MainMiddleGroupTest, AFlaggedPanelBringsAGiftWhoseButtonStaysUntilItIsTaken) {
  BaseUI& flagged = *stage.ui.GetUI(PanelType::SightTip);
  flagged.isPushGiftUI = true;
  stage.player.setStage(2);  // The gifts begin with the next chapter.
  const engine::LogRecorder log;
  // In stage 2 the push brings no gift, and that must not be logged as an empty one.
  stage.ui.PushUI(&flagged);
  EXPECT_FALSE(log.contains("空礼包"));
  flagged.OnExit();
  stage.frame();
  stage.player.setStage(3);
  // Reaching stage 3 isn't enough to show the button; the flagged panel has to be pushed again.
  EXPECT_FALSE(panel.PushGiftBtn->object().active());
  stage.ui.PushUI(&flagged);
  stage.frame();
  EXPECT_THAT(stage.askedFor, testing::ElementsAre(PanelType::PushGift));
  EXPECT_TRUE(panel.PushGiftBtn->object().active());
  // The countdown starts at fifteen minutes, and the frame that has passed may already have taken
  // it to 14:59.
  EXPECT_THAT(panel.GiftTimeText->text(), testing::AnyOf("15:00", "14:59"));

  stage.player.Push.PushGifts().at(0)->GetReward();
  stage.frame();
  EXPECT_FALSE(panel.PushGiftBtn->object().active());
}

}  // namespace
}  // namespace game
