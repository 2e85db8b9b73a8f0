#include "screens/ending/dialog_panel.h"

#include "screens/ending/ending_fixture.h"

namespace game {
namespace {

class DialogPanelTest : public EndingFixture {
 protected:
  static constexpr PanelType dialog = PanelType::Dialog;

  DialogPanelTest() { chapter = 2; }

  ResourcesManager::Rows<ResDialogue> linesOf(int level) {
    return game().services.resources.GetDialogueListByChapterLevel(chapter, level);
  }
  bool opens() {
    play(engine::InputScript().press({5, 5}).release());  // The finger comes from the fight.
    pass(1.2);
    return isOpen(dialog);
  }
};

TEST_F(DialogPanelTest, ALevelsDialogueStopsTimeAndIsShownOncePerProfile) {
  begin({});
  for (const int level : {1, 3}) {
    SCOPED_TRACE(level);
    if (level != 1) game().battle.stage.ChangeStageAndLevel(chapter, level);
    ASSERT_TRUE(opens());
    for (const ResDialogue* line : linesOf(level)) {
      EXPECT_TRUE(timer().isStopped() && !player().IsFinishedDialogID(linesOf(level).front()->id));
      tap(dialog, "ClickBg");  // completes the line
      EXPECT_EQ(textOf(dialog, "Sheet/Line"), line->dialogText);
      EXPECT_EQ(textOf(dialog, "Sheet/Name"), game().services.resources.GetResActor(line->actorID)->name);
      tap(dialog, "ClickBg");
    }
    EXPECT_FALSE(isOpen(dialog) || timer().isStopped());
    EXPECT_THAT(saved().FinishedDialogIds, testing::Contains(linesOf(level).front()->id));
  }
  game().battle.stage.ChangeStageAndLevel(chapter, 3);
  EXPECT_FALSE(opens());
  EXPECT_EQ(log.count(engine::LogLevel::Error), 0);
}

TEST_F(DialogPanelTest, TwentyCharactersTakeTwoSeconds) {
  begin();
  const ResDialogue line{.dialogText = "一二三四五六七八九十一二三四五六七八九十", .actorID = 1};
  const ResDialogue* const lines[] = {&line};
  for (const auto& [seconds, isTyped] : {std::pair{1.85, false}, {2.05, true}}) {
    DialogPanel::show(lines, {});
    pass(seconds - BaseButton::deafTime);
    tap(dialog, "ClickBg");
    EXPECT_EQ(isOpen(dialog), !isTyped) << seconds;
  }
}

TEST_F(DialogPanelTest, NoLinesOpenNothingAndAnInterruptedDialogueIsNotFinished) {
  begin({});
  DialogPanel::show({}, {});
  EXPECT_FALSE(isOpen(dialog) || timer().isStopped());
  ASSERT_TRUE(opens());
  ui().Reset();
  EXPECT_FALSE(timer().isStopped() || player().IsFinishedDialogID(firstDialogue));
}

}  // namespace
}  // namespace game
