#include "progression/unlock_manager.h"
#include "screens/ending/ending_fixture.h"
#include "screens/ui_content_manager.h"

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

}  // namespace
}  // namespace game
