#include "progression/unlock_manager.h"
#include "screens/ending/ending_fixture.h"
#include "screens/ui_content_manager.h"

namespace game {
namespace {

class VictoryTipsTest : public EndingFixture {
 protected:
  using enum PanelType;

  void takeNewCards() {
    pass(0.6);
    press(engine::Key::Enter);
    pass(0.6);
    press(engine::Key::Escape);  // takes all cards
    pass(2.5);
    press(engine::Key::Enter);
  }
  // Taps through the announcements of new features, and returns their names.
  std::vector<std::string> announcements() {
    std::vector<std::string> names;
    while (isOpen(GameUnlockTip) && names.size() < 9) {
      names.push_back(textOf(GameUnlockTip, "Touch/Words/Name"));
      pass(0.6);
      press(engine::Key::Enter);
      pass(1.2);
    }
    return names;
  }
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

  takeNewCards();
  ASSERT_TRUE(isOpen(GameUnlockTip) && !isOpen(UnlockCardTip));
  EXPECT_EQ(textOf(GameUnlockTip, "Touch/Words/Name"), "武器树");
  pass(0.6);
  press(engine::Key::Enter);
  EXPECT_TRUE(until([this] { return !isOpen(GameUnlockTip); }));
  EXPECT_TRUE(game().unlocks.UnlockTipUnits.empty());
  EXPECT_EQ(log.count(engine::LogLevel::Error), 0);
}

TEST_F(VictoryTipsTest, AGameThatWasClosedAfterTheLastVictoryStillTellsTheEndOnce) {
  begin();
  game().battle.stage.ChangeStageAndLevel(1, player().run.levels);
  pass(1);
  player().setStage(6);
  player().CurStage = 6;
  game().services.events.PostEvent(EventType::VICTORY);
  ASSERT_TRUE(until([this] { return isOpen(Victory); }));

  startAgain();
  ASSERT_TRUE(isOpen(UnlockCardTip));
  takeNewCards();
  EXPECT_THAT(announcements(), testing::ElementsAre("上弦人", "清晨"));
  EXPECT_TRUE(until([this] { return isOpen(StartChooseLevel) && isOpen(ChooseLevel); }));
  startAgain();
  EXPECT_FALSE(isOpen(UnlockCardTip) || isOpen(GameUnlockTip));
  EXPECT_EQ(log.count(engine::LogLevel::Error), 0);
}

TEST_F(VictoryTipsTest, AGameThatWasClosedAfterTheFirstBattleAnnouncesWhatThatHasOpenedBeforeTheFirstLesson) {
  PlayerSave record;
  record.HeroLevel = record.PrimalLevel = record.SelectedWeapon = 1;
  record.MaxStage = 2;
  record.GuideChapterID = 100;
  record.UnannouncedVictory = 1;
  comeHome(record);
  EXPECT_THAT(announcements(), testing::ElementsAre("自动战斗", "英雄", "天赋"));
  EXPECT_TRUE(until([this] { return isOpen(GuidePanel) && game().guide.IsInGuideTheStep(101, 0); }));
}

}  // namespace
}  // namespace game
