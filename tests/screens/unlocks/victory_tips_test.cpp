/*
 * Follows the way from a won fight through the panels Victory, UnlockCardTip and GameUnlockTip,
 * and checks that the lesson of a newly unlocked feature begins once. What is new depends on the
 * player's stage progress together with PreMaxStageID, which the second test sets by hand. Each
 * panel is confirmed by key after a short wait.
 */
#include <fmt/format.h>

#include "progression/unlock_manager.h"
#include "screens/ending/ending_fixture.h"
#include "screens/tutorial/guide_manager.h"
#include "screens/ui_content_manager.h"
#include "screens/unlocks/game_unlock_tip_panel.h"

namespace game {
namespace {

class VictoryTipsTest : public EndingFixture {
 protected:
  using enum PanelType;
};

TEST_F(VictoryTipsTest, AVictoryLeadsToTheNewCardsThenToTheNewFeaturesAndThenHome) {
  begin();
  game().battle.stage.ChangeStageAndLevel(1, player().run.levels);
  pass(1);
  player().setStage(3);
  player().CurStage = 3;
  game().services.events.PostEvent(EventType::VICTORY);
  ASSERT_TRUE(until([this] { return isOpen(Victory); }));
  pass(1);
  tap(Victory, "Continue");
  ASSERT_TRUE(isOpen(UnlockCardTip) && !isOpen(Victory));
  EXPECT_EQ(game().uiContent.CardDisplayList.size(), 4u);

  pass(0.6);
  press(engine::Key::Enter);
  pass(0.6);
  press(engine::Key::Escape);  // takes all cards
  pass(2.5);
  press(engine::Key::Enter);
  ASSERT_TRUE(isOpen(GameUnlockTip) && !isOpen(UnlockCardTip));
  EXPECT_EQ(textOf(GameUnlockTip, "Touch/Words/Name"), "武器树");
  pass(0.6);
  press(engine::Key::Enter);
  EXPECT_TRUE(until([this] { return !isOpen(GameUnlockTip); }));
  EXPECT_TRUE(game().unlocks.UnlockTipUnits.empty());
  EXPECT_EQ(log.count(engine::LogLevel::Error), 0);
}

// The tree's button begins its lesson itself when the start screen shows it. The switch of auto battle is in the
// fight, which is still open then.
TEST_F(VictoryTipsTest, TheLessonOfANewFeatureIsShownOnce) {
  // Each row names the stage that was won, the value for PreMaxStageID and the chapter and step
  // that must begin.
  constexpr struct {
    int played, newestBefore;
    GuideStep lesson;
  } cases[] = {{1, 0, {100, 1}}, {3, 3, {103, 1}}};
  begin();
  for (const auto& [played, newestBefore, lesson] : cases) {
    SCOPED_TRACE(played);
    player().ReachTheMaxStage(newestBefore - 1);
    // The chapter's progress is set back before the guide is initialised again, so that a round
    // does not depend on what an earlier one left behind.
    player().SaveGuideData(lesson.chapter, 0, false);
    game().guide.Init();
    player().CurStage = played;
    player().ReachTheMaxStage(played);
    game().uiContent.PreMaxStageID = newestBefore;

    // Created anew in each round, so the count below sees only this round's lines.
    const engine::LogRecorder steps{engine::LogLevel::Warning};
    GameUnlockTipPanel::announce();
    // Confirms one tip after another until the panel closes, however many features the stage
    // unlocks.
    while (isOpen(GameUnlockTip)) {
      pass(0.6);
      press(engine::Key::Enter);
    }
    pass(3);
    EXPECT_TRUE(isOpen(GuidePanel) && game().guide.IsInGuideTheStep(lesson.chapter, lesson.step));
    // Compared with whole lines, including the space at the end. A lesson that began twice would
    // log the line twice and give a count of 2.
    const std::string begins = fmt::format("引导开始: 现在到了== [{} - {}] ", lesson.chapter, lesson.step);
    EXPECT_EQ(std::ranges::count(steps.lines(), begins, &engine::LogRecorder::Line::text), 1);
  }
}

}  // namespace
}  // namespace game
