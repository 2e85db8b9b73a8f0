// The steps of the tutorial, as a finger meets them.
#include <cmath>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "app/scenes/fight/fight_room.h"
#include "engine/canvas/text/label.h"
#include "entities/skill_effect.h"
#include "framework/input/input_manager.h"
#include "framework/timer.h"
#include "screens/tutorial/guide_manager.h"
#include "screens/tutorial/guide_stage.h"
#include "support/analytics_memory.h"

namespace game {
namespace {

using Vec2 = engine::Vec2;
using Script = engine::InputScript;

// Lessons start in two ways here. In battle enterLevel or an effect of the hero begins them;
// between runs startBetweenRuns only sets the step, which then waits until a button with a
// matching target becomes active.
class GuideStepsTest : public testing::Test {
 protected:
  // The lengths of the texts matter, because typing takes time and the tests look in the middle of
  // it. The rectangle of 200 by 100 equals the size of the button that GuideStage::target makes,
  // so the hole fits it exactly.
  static std::vector<GuideRow> rows() {
    const std::string anywhere = "'isAllScreenReciveClick': 1";
    return {{0, 0, "'guideText': 'Nineteen characters', " + anywhere},
            {1, 0, anywhere},
            {1, 1, anywhere},
            {1, 2, "'guideHighlightType': 'Circle', 'hlRangeArgs': [150], 'passGuideWay': 'Drag'"},
            {2, 0, anywhere},
            {3, 1, "'guideHighlightType': 'Circle', 'hlRangeArgs': [150], 'passGuideWay': 'Drag'"},
            {6, 0, "'guideText': 'A text of more than forty characters takes two seconds', " + anywhere},
            {100, 0, "'guideHighlightType': 'Rect', 'hlRangeArgs': [200, 100]"},
            {100, 1, "'guideHighlightType': 'Rect', 'hlRangeArgs': [200, 100], " + anywhere},
            {100, 2, "'guideHighlightType': 'Rect'"},
            {101, 0, "'guideHighlightType': 'Rect'"}};
  }

  // The room must exist before the hero, and the level is set before the silent start, which
  // begins the wait for the welcome.
  void enterLevel(int level = 1) {
    FightRoom::build(stage.engine);
    hero = stage.actors.CreatePlayer();
    hero->entrance.InitStatue({0, 0, 0});
    stage.player.run.level = level;
    hero->entrance.StartGuideSlient();
  }
  // Shows nothing by itself. Tests activate the target afterwards, or leave it out to see the step
  // wait.
  void startBetweenRuns(int step) {
    stage.player.ReachTheMaxStage(1);
    stage.guide().SetCurGuideData(100, step);
  }
  bool isStopped() const { return stage.timer.isStopped(); }

  // Declared before the stage, which holds its address.
  AnalyticsMemory analytics;
  GuideStage stage{rows(), {.analytics = &analytics}};
  // Null until enterLevel, so only tests of the battle may use it.
  BaseActor* hero = nullptr;
  // In pixels, 540 above the middle of the screen. A button in the middle reaches only 50 up, so a
  // touch here misses its hole.
  static constexpr Vec2 beside{540, 1500};
};

// Walks through chapters 0 and 1 in one go, since each step starts from the state the last one
// left: stopped time while a lesson is shown, running time between chapters.
TEST_F(GuideStepsTest, ANewcomerIsWelcomedAndLedToTheStick) {
  enterLevel();
  // The welcome comes one second after the start: it isn't there at 0.95 and is at 1.05. The 19
  // characters are still being typed then, and are done 0.4 later.
  stage.pass(0.95);
  EXPECT_FALSE(stage.isShown(0, 0));
  stage.pass(0.1);
  ASSERT_TRUE(stage.isShown(0, 0));
  // The exact list shows that the tutorial alone holds the time, so ending the lesson is enough to
  // let it run again.
  EXPECT_THAT(stage.timer.StopList(), testing::ElementsAre("Guide"));
  const GuideText& words = *stage.panel().GuideText.get();
  EXPECT_TRUE(words.isTyping() && !words.goOn->active());
  stage.pass(0.4);
  EXPECT_TRUE(!words.isTyping() && words.goOn->active()) << "it says that a tap goes on";
  stage.tap(beside);
  EXPECT_EQ(analytics.events.back().name, "NewbieGuide");
  EXPECT_EQ(analytics.events.back().properties, R"({"Chapter":0,"Step":0})");
  EXPECT_FALSE(isStopped() || stage.ui.UIisOpen(PanelType::GuidePanel));
  // Chapter 0 has a single step, so the progress moves to the next chapter, but nothing opens
  // until something starts that chapter.
  EXPECT_EQ(stage.saved(), (GuideStep{1, 0}));

  constexpr int startMove = 70101;
  // Starts chapter 1, whose first two steps accept a tap anywhere; the third wants a drag inside
  // its circle.
  SkillEffect::Event(nullptr, hero, startMove);
  for (const int step : {0, 1}) {
    stage.pass(0.5);
    EXPECT_TRUE(stage.isShown(1, step) && isStopped());
    stage.tap(beside);
  }
  stage.pass(0.5);
  ASSERT_TRUE(stage.isShown(1, 2));
  EXPECT_FALSE(words.goOn->active()) << "this step asks for the stick";
  stage.tap(beside);
  EXPECT_TRUE(stage.isShown(1, 2) && isStopped()) << "a touch beside the hole does nothing";

  const engine::Object& target = *stage.ui.GetUI(PanelType::PlayerMove)->object().child("MoveRange");
  const Vec2 stick = stage.pointOn(target);
  // The finger isn't lifted, because the stick is read below. It has to answer the lesson and push
  // the stick fully up with one and the same touch.
  stage.play(Script().press(stick).wait().move(stick + Vec2(0, 200)).wait(2));
  EXPECT_EQ(stage.saved(), (GuideStep{2, 0}));
  EXPECT_FALSE(isStopped());
  EXPECT_EQ(stage.input.GetAxes(InputID::MoveStick0), Vec2(0, 1)) << "the same touch moves the hero";
}

// The tap falls into the typing, so it completes the words and uses itself up; the step stays
// until another one.
TEST_F(GuideStepsTest, APressWhileTypingShowsAllAndTheHand) {
  enterLevel();
  stage.pass(1);
  stage.tap(beside);
  EXPECT_TRUE(stage.isShown(0, 0));
  EXPECT_FALSE(stage.panel().GuideText->isTyping());
}

// Both fingers go down and up in the same frames. Counting each of them would skip {1, 1} and end
// at {1, 2}.
TEST_F(GuideStepsTest, TwoFingersAnswerOneStep) {
  stage.guide().SetCurGuideData(1, 0);
  stage.guide().ShowGuideUI(false);
  stage.pass(1);
  stage.play(Script().press(beside, 0).press(beside, 1).wait(2).release(0).release(1).wait(2));
  EXPECT_TRUE(stage.isShown(1, 1));
}

// At 0.7 of about two seconds the words are unfinished, so the first Enter completes them and only
// the second one answers. Chapter 6 has one step, which leaves no lesson open.
TEST_F(GuideStepsTest, AKeyWhileTypingOnlyShowsAllWords) {
  stage.guide().SetCurGuideData(6, 0);
  stage.guide().ShowGuideUI(false);
  stage.pass(0.7);
  ASSERT_TRUE(stage.panel().GuideText->isTyping());
  stage.play(Script().key(engine::Key::Enter).wait(2));
  EXPECT_TRUE(stage.isShown(6, 0));
  EXPECT_FALSE(stage.panel().GuideText->isTyping());
  stage.play(Script().key(engine::Key::Enter).wait(2));
  EXPECT_FALSE(stage.guide().IsInGuiding());
}

// Between activating the button and showing the lesson, a blocking panel swallows touches, so that
// nobody presses the button before its lesson appears.
TEST_F(GuideStepsTest, BetweenTheRunsATargetBlocksForAMomentAndItsButtonCompletesTheStep) {
  BaseButton& button = stage.target("[100]", "[0]");
  startBetweenRuns(0);
  int opened = 0;
  // Records the order as well as the press: 2 if the progress had already moved to {100, 1} when
  // the button acted, 1 if it hadn't.
  button.OnButtonUpEvent.addForever([&] { opened = stage.saved() == GuideStep{100, 1} ? 2 : 1; });

  button.object().setActive(true);
  stage.pass(0.3);
  EXPECT_TRUE(stage.ui.UIisOpen(PanelType::BreakGuidePanel));
  // A tap on the button itself, while the blocking panel is still open, so it must not arrive.
  stage.tap(button.object());
  EXPECT_EQ(opened, 0);
  stage.pass(0.1);
  ASSERT_TRUE(stage.isShown(100, 0));
  EXPECT_FALSE(stage.ui.UIisOpen(PanelType::BreakGuidePanel));
  EXPECT_TRUE(isStopped());

  stage.pass(0.5);
  // The hole's edge belongs to it.
  stage.tap({540 - 101, 960});
  // The hole is 200 wide around x = 540, so it begins at 440. The tap at 439 missed it, and the
  // one at 440 counts.
  EXPECT_TRUE(stage.isShown(100, 0));
  stage.tap({540 - 100, 960});
  EXPECT_EQ(opened, 1) << "the button acts before the tutorial goes on";
  EXPECT_EQ(stage.saved(), (GuideStep{100, 1}));
  // The next step has no target here, so the lesson closes and the game runs while the step waits.
  EXPECT_FALSE(isStopped() || stage.guide().IsInGuiding());
}

// One button serves steps 1 and 2 of the chapter. Step 1 accepts a tap anywhere, so the tap far
// from the button must still release it, exactly once, and must not run on through step 2.
TEST_F(GuideStepsTest, ATapAnywhereActsForTheButton) {
  BaseButton& button = stage.target("[100, 100]", "[1, 2]");
  startBetweenRuns(1);
  int releases = 0;
  button.OnButtonUpEvent.addForever([&] { ++releases; });
  button.object().setActive(true);
  stage.pass(1);
  stage.tap(beside);
  EXPECT_EQ(releases, 1);
  EXPECT_TRUE(stage.guide().IsInGuideTheStep(100, 2)) << "it served that step only once";
}

// Whatever happens to the target, the player can go on.
TEST_F(GuideStepsTest, AStepWhoseTargetIsGoneHoldsNobody) {
  // After 0.2 the target is still in its blocking moment, after 1 the lesson is on screen. A
  // hidden or destroyed target frees the player by itself; a disabled one stays visible, so there
  // a tap beside it has to do.
  const struct {
    const char* when;
    double after;
    std::function<void(BaseButton&)> happens;
    bool needsTap;
  } cases[] = {
      {"hidden while it waits", 0.2, [](BaseButton& button) { button.object().setActive(false); }, false},
      {"destroyed while it waits", 0.2, [](BaseButton& button) { button.object().destroy(); }, false},
      {"hidden while it is shown", 1, [](BaseButton& button) { button.object().setActive(false); }, false},
      {"destroyed while it is shown", 1, [](BaseButton& button) { button.object().destroy(); }, false},
      {"disabled", 1, [](BaseButton& button) { button.setNowState(ButtonStateType::Disabled); }, true},
  };
  // The stage is shared, so each round sets the step back to {100, 0} and removes its button at
  // the end; a leftover one could serve the next round.
  for (const auto& one : cases) {
    SCOPED_TRACE(one.when);
    // A reference that becomes empty when the object is destroyed, since two cases destroy it and
    // the clean-up below has to know.
    const engine::Ref<BaseButton> button(&stage.target("[100]", "[0]"));
    startBetweenRuns(0);
    button->object().setActive(true);
    stage.pass(one.after);
    EXPECT_TRUE(stage.guide().IsInGuiding());
    one.happens(*button.get());
    // Gives the tutorial a few frames to notice before the outcome is checked.
    stage.pass(0.1);
    if (one.needsTap) stage.tap(beside);
    EXPECT_FALSE(stage.guide().IsInGuiding() || isStopped());
    if (button) button->object().destroy();
    stage.frame();
  }
}

// Hiding the button closes the lesson without completing it. The second round proves that the step
// is still {100, 0} and can be shown again.
TEST_F(GuideStepsTest, AHiddenTargetStartsItsStepAgainWhenItIsBack) {
  BaseButton& button = stage.target("[100]", "[0]");
  startBetweenRuns(0);
  for (int times = 0; times < 2; ++times) {
    button.object().setActive(true);
    stage.pass(0.5);
    EXPECT_TRUE(stage.isShown(100, 0));
    button.object().setActive(false);
  }
}

// The first step of a chapter may wait for as long as it likes, but later ones give up. From {100,
// 1}, with its button hidden, and {100, 2}, with no button at all, 20 seconds lead to {101, 0},
// which is a first step and waits again.
TEST_F(GuideStepsTest, AButtonThatNeverComesBackIsPassedOver) {
  startBetweenRuns(0);
  stage.pass(20);
  EXPECT_TRUE(stage.guide().IsInGuideTheStep(100, 0)) << "a chapter waits for its first button";
  int releases = 0;
  stage.target("[100]", "[1]").OnButtonUpEvent.addForever([&] { ++releases; });
  stage.guide().SetCurGuideData(100, 1);
  stage.pass(20);
  EXPECT_TRUE(stage.guide().IsInGuideTheStep(101, 0));
  // Passing a step over must not press its button.
  EXPECT_EQ(releases, 0);
}

// Step 0 doesn't accept taps anywhere, so Enter has to stand for a tap in the hole: it releases
// the button and completes the step.
TEST_F(GuideStepsTest, KeysDoWhatTheFingerIsAskedFor) {
  BaseButton& button = stage.target("[100]", "[0]");
  startBetweenRuns(0);
  int releases = 0;
  button.OnButtonUpEvent.addForever([&] { ++releases; });
  button.object().setActive(true);
  stage.pass(1);
  stage.play(Script().key(engine::Key::Enter).wait(2));
  EXPECT_EQ(releases, 1);
  EXPECT_EQ(stage.saved(), (GuideStep{100, 1}));
}

// Both lessons ask for a drag, and W is never released. The held key answers {1, 2} once the words
// are complete, but {3, 1} wants a movement of its own and stays open.
TEST_F(GuideStepsTest, AMovementKeyThatIsHeldAlreadyOnlyAnswersTheLessonAboutWalking) {
  stage.play(Script().keyDown(engine::Key::W).wait(2));
  for (const GuideStep lesson : {GuideStep{1, 2}, {3, 1}}) {
    stage.guide().SetCurGuideData(lesson.chapter, lesson.step);
    stage.guide().ShowGuideUI(false);
    // The two waits lie on either side of the end of typing: at 0.3 even the lesson about walking
    // must hold, at 0.8 it must be over.
    stage.pass(0.3);
    EXPECT_TRUE(stage.isShown(lesson.chapter, lesson.step)) << "the words are still being typed";
    stage.pass(0.5);
    EXPECT_EQ(stage.guide().IsInGuiding(), lesson.chapter == 3);
  }
}

// Moves the button in steps of 50 over the height of a normal and a taller screen, 35 places on
// each. At its extremes the button reaches 900 from the middle, which is still on the shorter
// screen.
TEST_F(GuideStepsTest, TheWordsNeverCoverWhatTheyAreAbout) {
  for (const int height : {1920, 2520})
    for (float y = -850; y <= 850; y += 50) {
      stage.engine.canvas.setScreen(1080, height);
      BaseButton& button = stage.target("[100]", "[0]", {0, y});
      startBetweenRuns(0);
      button.object().setActive(true);
      stage.pass(0.5);
      // Canvas units from the middle, with y upwards. The box must lie wholly above the hole or
      // wholly below it, and within half the height of the screen either way.
      const engine::Rect hole = stage.panel().GuideMask->hole().value();
      const engine::Element& box = *stage.panel().GuideText->box.get();
      const float low = box.position().y - box.size().y / 2, high = low + box.size().y;
      EXPECT_TRUE(low >= hole.top() || high <= hole.y) << y;
      EXPECT_TRUE(low >= -height / 2 && high <= height / 2) << y;
      // Otherwise the next place would have two targets for the same step.
      button.object().destroy();
    }
}

// No place beside such a hole exists, so covering it is allowed here, but the box must stay within
// 960 of the middle. This row names no size for its hole, so the button is enlarged instead.
TEST_F(GuideStepsTest, AHoleAsLargeAsTheScreenLeavesTheWordsOnIt) {
  BaseButton& button = stage.target("[100]", "[2]");
  button.object().get<engine::Element>()->setSize({1080, 1920});
  startBetweenRuns(2);
  button.object().setActive(true);
  stage.pass(0.5);
  const engine::Element& box = *stage.panel().GuideText->box.get();
  EXPECT_LE(std::abs(box.position().y) + box.size().y / 2, 960);
}

// Finishing comes before the second that the welcome waits. The two seconds outlast it, so a start
// already under way must be dropped too.
TEST_F(GuideStepsTest, AFinishedTutorialShowsNothing) {
  enterLevel();
  stage.guide().FinishAllGuide();
  stage.pass(2);
  EXPECT_FALSE(stage.guide().IsInGuiding() || isStopped());
  EXPECT_TRUE(stage.player.IsFinishGuide());
}

// --- the game's own rows

class GuideTextsTest : public testing::Test {
 protected:
  WidgetStage stage;
};

// Measures each text at the width of its label, where it wraps, and compares the height with the
// room there is. A new or longer row is therefore checked in both languages without a change here.
TEST_F(GuideTextsTest, EveryTextFitsItsLabel) {
  stage.ui.PushUI(PanelType::GuidePanel);
  const GuidePanel& panel = *stage.ui.GetUI<GuidePanel>(PanelType::GuidePanel);
  const engine::Label& line = *panel.GuideText->TextGuide.get();
  const engine::Element& room = *line.object().get<engine::Element>();
  for (const LanguageType language : {LanguageType::SimpleChinese, LanguageType::English}) {
    stage.languages.ChangeLanguage(language);
    for (const ResGuide& row : stage.tables.SOLoader.GetSO<ResGuideSO>()->rows()) {
      panel.GuideText->SetTextStr(row);
      EXPECT_LE(line.naturalSize(stage.engine.canvas.tools(), room.size().x).y, room.size().y) << row.guideText;
    }
  }
}

// Its box is a later lesson, and would open behind the tutorial.
TEST_F(GuideTextsTest, TheStepThatPointsAtAChapterLeavesOutItsBox) {
  // With a pixel per unit, taking 540 and 960 from a pixel gives its place from the middle, which
  // is what the mask is asked about below.
  stage.engine.canvas.setScreen(1080, 1920);
  stage.player.ReachTheMaxStage(1);
  // Set before the panel opens, because its appearance is what brings up the lesson.
  stage.sandbox.guide.SetCurGuideData(101, 3);
  stage.ui.PushUI(PanelType::ChooseLevel);
  stage.pass(1);
  ASSERT_TRUE(stage.ui.UIisOpen(PanelType::GuidePanel));
  const GuideMask& mask = *stage.ui.GetUI<GuidePanel>(PanelType::GuidePanel)->GuideMask.get();
  const engine::Object& chapter =
      *stage.ui.GetUI(PanelType::ChooseLevel)->object().child("List/Chapters")->children()[1];
  const auto takesTouch = [&](const char* part) {
    const Vec2 pixel = stage.pointOn(*chapter.child(part));
    return mask.takesTouch({pixel.x - 540, pixel.y - 960});
  };
  // The mask takes touches outside the hole and lets those inside through, so false means that the
  // player can reach the button.
  EXPECT_FALSE(takesTouch("Button"));
  EXPECT_TRUE(takesTouch("Box"));
}

}  // namespace
}  // namespace game
