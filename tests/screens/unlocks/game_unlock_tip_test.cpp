/*
 * Announces what a won chapter unlocks and checks how the panel goes on from there. The
 * announcements are queued in the unlock manager, and the panel shows them one by one: a tap or
 * Enter sends the icon to its button, if there is one, and brings up the next. When the queue is
 * empty, the panel either asks for the start screen itself or leaves that to a waiting tutorial.
 * The tests tell the two apart by counting the panels asked for.
 */
#include "engine/canvas/element.h"
#include "framework/game_config.h"
#include "progression/unlock_manager.h"
#include "screens/menus/game_unlock_button_comp.h"
#include "screens/offers/offer_stage.h"
#include "screens/unlocks/game_unlock_tip_panel.h"
#include "ui/panels/base_ui.h"

namespace game {
namespace {

class GameUnlockTipTest : public testing::Test {
 protected:
  static constexpr PanelType panel = PanelType::GameUnlockTip;

  GameUnlockTipTest() {
    stage.player.ReachTheMaxStage(1);
    heroButton = &stage.add(R"({'name': 'Hero', 'components': [
        {'type': 'Element', 'position': [200, -700]}, {'type': 'Image'}, {'type': 'BaseHotSpot', 'button': ''},
        {'type': 'BaseButton', 'disabledStateReturn': false}, {'type': 'GameUnlockButtonComp', 'GameUnlockUnitID': 2}]})");
    stage.frame();
  }

  // The queue must be filled before the panel opens. The record is cleared in between, so the
  // counts belong to this announcement only.
  void announce(int chapter) {
    unlocks.DebugGetUnlockUnitsByStageID(chapter);
    stage.askedFor.clear();
    stage.ui.PushUI(panel);
    stage.pass(0.7);
  }
  std::string shownName() { return stage.textOf(panel, "Touch/Words/Name"); }
  long timesAskedFor(PanelType one) const { return std::ranges::count(stage.askedFor, one); }

  OfferStage stage;
  UnlockManager& unlocks = stage.sandbox.unlocks;
  engine::ObjectRef heroButton;
};

TEST_F(GameUnlockTipTest, EachTapSendsAnIconToItsButtonAndThenTheStartScreenFollowsOnce) {
  announce(1);  // auto battle, which has no button here, and then the hero and the talents
  EXPECT_EQ(shownName(), "自动战斗");
  stage.tap(panel, "Touch");
  for (const char* name : {"英雄", "天赋"}) {
    EXPECT_EQ(shownName(), name);
    stage.pass(0.7);
    const engine::Object& icon = stage.part(panel, "Touch/Place/Icon");
    const engine::Vec2 start = stage.pointOn(icon), target = stage.pointOn(*heroButton.get());
    stage.tap(panel, "Touch");
    // The flight is sampled three times: under way after 0.6, within a third of the distance to
    // the button 0.24 later, and over after another 0.15. If the second tap started it again, the
    // later two would fail.
    stage.pass(0.6);
    const float flown = glm::distance(stage.pointOn(icon), start);
    EXPECT_TRUE(flown > 10 && flown < glm::distance(target, start));
    stage.tapAtOnce(stage.part(panel, "Touch"));  // A second tap doesn't start it again.
    stage.pass(0.24);
    EXPECT_LT(glm::distance(stage.pointOn(icon), target), glm::distance(start, target) / 3);
    EXPECT_EQ(shownName(), name);
    stage.pass(0.15);
  }
  EXPECT_FALSE(stage.ui.UIisEnabled(panel));
  EXPECT_TRUE(timesAskedFor(PanelType::StartChooseLevel) == 1 && unlocks.UnlockTipUnits.empty());
}

// Cutting the queue to its first entry makes one key press finish it. The pending step is used up,
// and the panel doesn't ask for the start screen. With the tutorial switched off nobody else
// would, so the panel asks.
TEST_F(GameUnlockTipTest, TheTutorialOfAutoBattleOpensTheStartScreenInItsPlace) {
  announce(1);
  unlocks.UnlockTipUnits.resize(1);
  unlocks.UnlockTipGuideChapterID = 100;
  unlocks.UnlockTipGuideStepID = 0;
  stage.press(engine::Key::Enter);
  EXPECT_EQ(timesAskedFor(PanelType::StartChooseLevel), 0);
  EXPECT_FALSE(unlocks.IsHasGuideInfo());

  stage.config.DebugOpenOutBattleGuide = false;
  announce(1);
  unlocks.UnlockTipUnits.resize(1);
  unlocks.UnlockTipGuideChapterID = 100;
  unlocks.UnlockTipGuideStepID = 0;
  stage.press(engine::Key::Enter);
  EXPECT_EQ(timesAskedFor(PanelType::StartChooseLevel), 1);
}

// The same pending step as above, but a finished tutorial can't take it over, so the panel has to
// ask.
TEST_F(GameUnlockTipTest, AFinishedTutorialLeavesTheStartScreenToThePanel) {
  stage.sandbox.guide.FinishAllGuide();
  announce(1);
  unlocks.UnlockTipUnits.resize(1);
  unlocks.UnlockTipGuideChapterID = 100;
  unlocks.UnlockTipGuideStepID = 0;
  stage.press(engine::Key::Enter);
  EXPECT_EQ(timesAskedFor(PanelType::StartChooseLevel), 1);
}

// Nothing is queued for this chapter, so the panel closes and asks during announce, without a tap.
TEST_F(GameUnlockTipTest, WithoutAnythingToAnnounceItLeadsStraightOn) {
  announce(99);
  EXPECT_FALSE(stage.ui.UIisOpen(panel));
  EXPECT_EQ(timesAskedFor(PanelType::StartChooseLevel), 1);
}

}  // namespace
}  // namespace game
