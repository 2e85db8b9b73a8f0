// Where the tutorial goes on when a profile is loaded.
#include "framework/event_system.h"
#include "framework/game_config.h"
#include "profile/player.h"
#include "screens/tutorial/guide_manager.h"
#include "screens/tutorial/guide_stage.h"

namespace game {
namespace {

// Each test saves some progress in the player, lets the tutorial initialise itself from it and
// reads the step it chose. The rows are few, so that every chapter has a plain role in the cases.
class GuideProgressTest : public testing::Test {
 protected:
  static std::vector<GuideRow> rows() {
    // A marker is a row that ties the start of its chapter to a passed stage. Chapter 102 consists
    // of nothing else, while 100 and 103 have real steps after it.
    const auto marker = [](int stage) { return fmt::format("'isModifyGuideData': 1, 'passStageID': {}", stage); };
    return {{0, 0},
            {8, 0},
            {100, 0, marker(1)},
            {100, 1},
            {100, 2},
            {101, 0},
            {101, 1},
            {102, 0, marker(1)},
            {103, 0, marker(2)},
            {103, 1},
            {103, 2},
            {104, 0},
            {104, 1},
            {105, 0},
            {105, 1},
            {105, 2},
            {105, 3}};
  }

  // Loads a profile with that progress, and returns the step at which the tutorial goes on.
  GuideStep restored(int maxStage, GuideStep from, bool isFinished = false) {
    // The argument is the stage the player stands before, so the one below it is the last one
    // passed. With maxStage 3 stage 2 is passed, which satisfies the marker of chapter 103; with 2
    // it isn't yet.
    stage.player.ReachTheMaxStage(maxStage - 1);
    // Has to come before Init, which picks the step from what the player has saved.
    stage.player.SaveGuideData(from.chapter, from.step, isFinished);
    stage.guide().Init();
    return {stage.guide().CurGuideChapterID(), stage.guide().CurGuideStepID()};
  }
  bool isFinished() { return stage.guide().IsFinishGuide(); }

  GuideStage stage{rows()};
};

// Compare the two cases from {103, 0}: with maxStage 2 it stays there, with 3 it moves on to {103,
// 1}. Chapter 100 asks for stage 1, so with maxStage 3 it is out of date and gives way to {101,
// 0}.
TEST_F(GuideProgressTest, AProfileGoesOnWhereItMakesSense) {
  const struct {
    const char* why;
    int maxStage;
    GuideStep from, to;
  } cases[] = {
      {"the first battle keeps its step", 0, {8, 0}, {8, 0}},
      {"the first battle was won before its end was saved", 2, {8, 0}, {100, 0}},
      {"the start screen covers the button of auto battle", 2, {100, 0}, {101, 0}},
      {"an interrupted chapter starts again", 2, {101, 1}, {101, 0}},
      {"the same with a marker", 3, {103, 2}, {103, 1}},
      {"a chapter whose stage was passed long ago", 3, {100, 1}, {101, 0}},
      {"a marker alone has nothing to show", 2, {102, 0}, {103, 0}},
      {"a marker whose stage is still ahead", 2, {103, 0}, {103, 0}},
      {"the marker's stage has come", 3, {103, 0}, {103, 1}},
      {"the last step of a chapter, and the next one has no marker", 3, {103, 2}, {103, 1}},
      {"the global buffs begin anew", 3, {105, 1}, {105, 0}},
      {"the button of the global buffs is known", 3, {105, 2}, {105, 0}},
      {"a chapter that no longer exists", 2, {99, 0}, {100, 0}},
  };
  // The cases share one game and maxStage also falls between them, so restored has to set
  // everything a case depends on.
  for (const auto& one : cases) {
    EXPECT_EQ(restored(one.maxStage, one.from), one.to) << one.why;
    EXPECT_FALSE(isFinished()) << one.why;
  }
}

// Without the sword, {103, 2} would lead back to {103, 1}, as in the cases above. The unlocking
// needs a higher stage than the lesson, so restored lowers the stage afterwards and the weapon
// stays.
TEST_F(GuideProgressTest, WhoeverOwnsTheSecondHeroIsNotTaughtToFreeHer) {
  stage.player.setStage(4);  // which she needs
  stage.player.Res.AddEvolutionEmblem(1000);
  stage.player.Res.AddSwordHorn(1000);
  ASSERT_TRUE(stage.player.Weapon.UnlockWeapon(Weapon::sword));
  for (const int step : {1, 2}) EXPECT_EQ(restored(3, {103, step}), (GuideStep{104, 0}));
}

// Three ways to be finished: the last row reached, the saved flag, and the switch in the config.
// Each loading announces the button of the global buffs once, hence 3 in the end.
TEST_F(GuideProgressTest, ItIsFinishedForGood) {
  int announced = 0;
  const auto listener =
      stage.events.AddListener(EventType::ShowGlobalBuffBtn, [&](EventArguments) { ++announced; });
  restored(3, {105, 3});
  EXPECT_TRUE(isFinished() && stage.player.IsFinishGuide()) << "its last step";
  restored(3, {101, 0}, true);
  EXPECT_TRUE(isFinished());
  stage.config.DebugOpenOutBattleGuide = false;
  restored(2, {100, 0});
  EXPECT_TRUE(isFinished()) << "it is switched off";
  EXPECT_EQ(announced, 3);
}

TEST_F(GuideProgressTest, AMissingStepOfTheFirstBattleDoesNotEndTheTutorial) {
  // Chapter 8 has only step 0 here, so this step has no row. Showing and clicking it must neither
  // start a lesson nor mark the tutorial as finished.
  stage.guide().SetCurGuideData(8, 5);
  EXPECT_FALSE(isFinished());
  stage.guide().ShowGuideUI(false);
  stage.guide().ClickGuideMaskFunc();
  EXPECT_FALSE(stage.guide().IsInGuiding() || stage.player.IsFinishGuide());
}

}  // namespace
}  // namespace game
