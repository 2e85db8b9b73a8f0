// Tests the game's real panels with their real content: the dialog, the loading bar and the chapter card.
#include <gtest/gtest.h>

#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "framework/event_system.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/text_tables.h"
#include "framework/timer.h"
#include "profile/player.h"
#include "profile/player_save.h"
#include "screens/loading/game_loading_panel.h"
#include "screens/loading/game_scene_load_panel.h"
#include "support/panel_stage.h"
#include "support/widget_stage.h"
#include "ui/panels/ui_sure_tip_window.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"

namespace game {
namespace {

// Each test builds a new stage with the real panels, works them through the pointer, frames and
// events, and fails if anything was logged by the end.
class OwnPanels : public testing::Test {
 protected:
  // The message calls front() on the list of lines. That is fine on an empty log, because gtest
  // evaluates the streamed part only when the check fails.
  void TearDown() override { EXPECT_TRUE(stage.log.lines().empty()) << stage.log.lines().front().text; }

  // The path leads from the panel's root through the names of its children. It must name an
  // existing child, since the pointer is dereferenced at once.
  const engine::Object& widget(PanelType panel, std::string_view path) {
    return *stage.ui.GetUI(panel)->object().child(path);
  }
  std::string_view text(PanelType panel, std::string_view path) {
    return widget(panel, path).get<engine::Label>()->text();
  }

  WidgetStage stage;
};

// --- the dialog

constexpr PanelType Dialog = PanelType::SureTipWindow;

TEST_F(OwnPanels, TheDialogAsksOnceWhileTheGameIsPaused) {
  int yes = 0, no = 0;
  const auto ask = [&] {
    stage.ui.ShowSureTipWindow(
        "?", [&] { ++yes; }, [&] { ++no; });
  };
  ask();
  stage.run(20);
  EXPECT_EQ(stage.timer.DeltaTime(), 0);
  EXPECT_EQ(text(Dialog, "Sheet/Words"), "?");

  const engine::Object& sure = widget(Dialog, "Sheet/Sure");
  // Pressing on the button, moving to {5, 5} and releasing there must count as no answer, and the
  // button must fall back to Normal instead of staying pressed.
  stage.play(engine::InputScript().press(stage.pointOn(sure)).wait(2).move({5, 5}).wait().release().wait());
  EXPECT_EQ(yes, 0) << "the pointer was released elsewhere";
  EXPECT_EQ(sure.get<BaseButton>()->nowState(), ButtonStateType::Normal);

  stage.tap(sure);
  EXPECT_EQ(yes, 1);
  EXPECT_EQ(stage.timer.DeltaTime(), 0) << "time is stopped until the dialog is hidden";
  stage.tapAtOnce(sure);
  EXPECT_EQ(yes, 1) << "a second press finds nothing to run";
  // CancelClick() is called directly, because the dialog is still closing here. The one answer
  // given has used up both callbacks, so no stays 0.
  stage.ui.GetUI<UISureTipWindow>(Dialog)->CancelClick();
  EXPECT_EQ(no, 0) << "nor does the other answer while the dialog closes";
  stage.run(20);
  EXPECT_FALSE(stage.ui.UIisOpen(Dialog));
  EXPECT_GT(stage.timer.DeltaTime(), 0);

  // A new question brings its own callbacks: Close raises no to 1, while yes keeps the 1 of the
  // first round.
  ask();
  stage.run(20);
  stage.tap(widget(Dialog, "Sheet/Close"));
  EXPECT_EQ(no, 1);
  EXPECT_EQ(yes, 1);
}

TEST_F(OwnPanels, AnAnswerThatAsksTheNextQuestionClosesTheDialogAllTheSame) {
  int second = 0;
  // The first answer itself calls ShowSureTipWindow, while SureClick() is still at work on the
  // dialog. The new words arrive, but the dialog closes all the same, so the second question is
  // never answerable and second stays 0.
  const auto askAgain = [&] { stage.ui.ShowSureTipWindow("and now?", [&] { ++second; }, {}); };
  stage.ui.ShowSureTipWindow("?", askAgain, {});
  auto* dialog = stage.ui.GetUI<UISureTipWindow>(Dialog);
  dialog->SureClick();
  stage.run(20);
  EXPECT_FALSE(stage.ui.UIisOpen(Dialog));
  EXPECT_EQ(text(Dialog, "Sheet/Words"), "and now?");
  dialog->SureClick();
  EXPECT_EQ(second, 0);
}

TEST_F(OwnPanels, TimeIsStoppedExactlyWhileTheDialogIsVisible) {
  const struct {
    std::function<void()> happens;
    bool isStopped;
  } steps[] = {
      {[&] { stage.ui.ShowSureTipWindow("?", {}, {}); }, true},
      {[&] { stage.ui.Reset(); }, false},
      {[&] { stage.ui.ShowSureTipWindow("?", {}, {}); }, true},
      {[&] { stage.ui.HideLayout(3); }, false},
      {[&] { stage.ui.PushLayout(3); }, true},
      {[&] { stage.ui.GetUI(Dialog)->object().destroy(); }, false},
  };
  // The steps build on each other and must keep their order. PushLayout(3), for example, stops
  // time again only because the dialog was left open in the layer that the step before had hidden.
  // Destroying the panel's object comes last.
  for (const auto& step : steps) {
    step.happens();
    EXPECT_EQ(stage.timer.isStopped(), step.isStopped) << "step " << &step - steps;
  }
}

// --- the loading bar

TEST_F(OwnPanels, TheLoadingBarFillsFromGoalToGoalAndReportsTheEnd) {
  int over = 0;
  const auto listener = stage.events.AddListener(EventType::GameLoadingOver, [&](EventArguments) { ++over; });
  stage.ui.PushUI(PanelType::GameLoading);
  auto* panel = stage.ui.GetUI<GameLoadingPanel>(PanelType::GameLoading);
  const auto& bar = *panel->loadingBar.get();
  const auto& rider = *panel->loadingSprite.get();
  // The repeated goal of 0.5 must take next to no time. At 60 frames a second the first step ends
  // at frame 30, and at frame 47 the bar is already near 0.75. If the repeated goal took its own
  // half second, the bar would still stand at 0.5.
  for (const float goal : {0.5f, 0.5f, 1.0f}) panel->AddALoadingProcess(goal, 0.5f);
  // The bar has to fill while game time is stopped, so its progress may not depend on DeltaTime().
  stage.timer.TimeStop("test");
  stage.run(15);
  // 15 frames are a quarter of a second, half of the first step, so the bar is halfway to 0.5.
  EXPECT_NEAR(bar.fill(), 0.25f, 0.02f);
  EXPECT_NEAR(rider.position().x + rider.size().x, 840 * bar.fill(), 0.01f) << "its front edge is the bar's";
  stage.run(32);
  EXPECT_NEAR(bar.fill(), 0.75f, 0.04f);
  stage.run(30);
  EXPECT_EQ(bar.fill(), 1);
  EXPECT_EQ(over, 0) << "there may be more to come";
  // A full bar alone does not end the loading. GameLoadingOver is posted only after this flag is
  // set as well.
  panel->loadingOver = true;
  stage.run(2);
  EXPECT_GT(over, 0);

  stage.ui.CloseUI(PanelType::GameLoading);
  stage.run(20);
  stage.ui.PushUI(PanelType::GameLoading);
  // The same panel object is used again, so opening it must put the bar back to 0.
  EXPECT_EQ(bar.fill(), 0);
}

// --- the chapter card

TEST_F(OwnPanels, TheChapterCardShowsItsStoryOnceAndWaitsForTheRun) {
  constexpr PanelType Card = PanelType::GameSceneLoad;
  // Chapter 0 is shown as number 1, and its story appears without being remembered. Chapter 3
  // comes first with an unread story and then with a read one. That order matters, since nothing
  // takes ReadStory() back.
  const struct {
    int chapter;
    bool isKnown;
    std::string_view number, name;
    bool isStory, isRemembered;
  } cases[] = {
      {0, false, "1", "盆栽门廊", true, false},
      {3, false, "3", "锅炉大厅", true, true},
      {3, true, "3", "锅炉大厅", false, false},
  };
  auto* panel = stage.ui.GetUI<GameSceneLoadPanel>(Card);
  for (const auto& one : cases) {
    bool isRemembered = false;
    stage.player.setStage(one.chapter);
    if (one.isKnown) stage.player.ReadStory(one.chapter);
    // Replaces the panel's callback, so that the test sees whether the card wants the story to be
    // remembered.
    panel->ReadStory = [&](int) { isRemembered = true; };
    stage.ui.PushUI(Card);
    EXPECT_EQ(text(Card, "Card/Number/Text"), one.number);
    EXPECT_EQ(text(Card, "Card/Name"), one.name);
    EXPECT_EQ(text(Card, "Card/Story") == stage.tables.GetStory(one.chapter)->storyText, one.isStory);
    EXPECT_EQ(isRemembered, one.isRemembered);
    stage.run(1);
    EXPECT_EQ(stage.timer.DeltaTime(), 0);

    // The card needs both this event and its minimum time. After 111 frames, about 1.85 seconds,
    // it is still up, and after 141, about 2.35 seconds, it has gone.
    stage.events.PostEvent(EventType::GAME_START);
    stage.run(110);
    EXPECT_TRUE(stage.ui.UIisEnabled(Card)) << "two seconds at least";
    stage.run(30);
    EXPECT_FALSE(stage.ui.UIisOpen(Card));
    EXPECT_GT(stage.timer.DeltaTime(), 0);
  }
  // Without GAME_START even 300 frames, five seconds, do not close the card.
  stage.ui.PushUI(Card);
  stage.run(300);
  EXPECT_TRUE(stage.ui.UIisOpen(Card)) << "the run has not begun";
  panel->ReadStory = {};  // It refers to a local variable.
}

TEST_F(OwnPanels, TheChapterCardShowsTheHeroOfTheRun) {
  PlayerSave record;
  // ChangeWeapon() has to accept both weapons below, so the record gives each of them level 1.
  record.PrimalLevel = record.SwordLevel = 1;
  stage.player.Weapon.read(record);
  for (const auto& [weapon, picture] : {std::pair(Weapon::sword, "Backdrops/threshold_bulb"),
                                        std::pair(Weapon::primal, "Backdrops/threshold_acorn")}) {
    ASSERT_TRUE(stage.player.Weapon.ChangeWeapon(weapon));
    stage.ui.PushUI(PanelType::GameSceneLoad);
    EXPECT_EQ(widget(PanelType::GameSceneLoad, "Backdrop/Picture").get<engine::Image>()->sprite(), picture);
    // Closed before the next weapon is chosen, so that the next PushUI() opens the card afresh and
    // it picks its picture again.
    stage.ui.CloseUI(PanelType::GameSceneLoad);
  }
}

}  // namespace
}  // namespace game
