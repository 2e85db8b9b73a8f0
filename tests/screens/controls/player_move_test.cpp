#include "screens/controls/player_move.h"

#include "engine/canvas/element.h"
#include "screens/controls/controls_stage.h"
#include "screens/controls/vor_move_stick.h"
#include "screens/tutorial/guide_manager.h"

namespace game {
namespace {

class PlayerMoveTest : public ControlsTest {
 protected:
  engine::Object& stickObject() { return part("normalContent/Stick", PanelType::PlayerMove); }
  Vec2 panelPosition() { return game.ui.GetUI<engine::Element>(PanelType::PlayerMove)->position(); }
  void holdRight() { game.play(Script().press({300, 400}).wait().move({600, 400}).wait()); }
  void lift(int finger = 0) { game.play(Script().add({.kind = up, .finger = finger}).wait()); }

  static constexpr auto up = engine::InputEvent::Kind::PointerUp;
};

TEST_F(PlayerMoveTest, TheStickJumpsToTheFingerMovesTheHeroAndReturns) {
  holdRight();
  EXPECT_EQ(game.pointOn(stickObject()), Vec2(300, 400));
  EXPECT_EQ(stick(), Vec2(1, 0));
  game.pass(0.3);
  EXPECT_GT(hero().position().x, 1);
  EXPECT_NEAR(hero().position().z, 0, 0.01);

  game.play(Script().move({300, 325}).wait());
  EXPECT_EQ(stick(), Vec2(0, -0.5f));
  lift();
  EXPECT_EQ(stick(), Vec2(0, 0));
  EXPECT_EQ(panelPosition(), Vec2(0, 0));
}

TEST_F(PlayerMoveTest, TheStickMeasuresInCanvasUnits) {
  game.engine.canvas.setScreen(540, 1260);
  game.play(Script().wait().press({150, 200}).wait().move({180, 200}).wait());
  EXPECT_FLOAT_EQ(stick().x, 0.4f);
}

TEST_F(PlayerMoveTest, AFingerOutsideThePadMovesNothing) {
  game.play(Script().press({900, 1400}).wait().move({600, 1400}).wait());
  EXPECT_EQ(stick(), Vec2(0, 0));
  EXPECT_EQ(panelPosition(), Vec2(0, 0));
}

TEST_F(PlayerMoveTest, ASecondFingerTakesTheStickOver) {
  holdRight();
  game.play(Script().press({200, 600}, 1).wait().move({200, 900}, 1).move({0, 400}, 0).wait());
  lift(0);
  EXPECT_EQ(game.pointOn(stickObject()), Vec2(200, 600));
  EXPECT_EQ(stick(), Vec2(0, 1));
  lift(1);
  EXPECT_EQ(stick(), Vec2(0, 0));
}

TEST_F(PlayerMoveTest, TheHeroWalksAwayFromAnInteractableButStopsWhenThePanelCloses) {
  holdRight();
  game.ui.PushUI(PanelType::SceneInteraction);
  game.frame();
  EXPECT_FALSE(stickObject().activeInHierarchy());
  EXPECT_EQ(stick(), Vec2(1, 0));
  game.ui.Reset();
  game.frame();
  EXPECT_EQ(stick(), Vec2(0, 0));
}

TEST_F(PlayerMoveTest, KeysMoveTheHeroEvenWhileTheStickIsHidden) {
  game.ui.PushUI(PanelType::SceneInteraction);
  game.play(Script().keyDown(engine::Key::A).wait(2));
  EXPECT_EQ(stick(), Vec2(-1, 0));
}

TEST_F(PlayerMoveTest, ATapMovesBrieflyIfTheStickAllowsIt) {
  stickObject().get<VorMoveStick>()->moveStickStruct.isCanClick = true;
  game.play(Script().press({300, 400}).wait().move({300, 405}).release().wait(5));
  EXPECT_EQ(stick(), Vec2(0, 1));
  game.frames(3);
  EXPECT_EQ(stick(), Vec2(0, 0));
}

TEST_F(PlayerMoveTest, ThePressCompletesTheTutorialsStepAndTheReleaseShowsItsHintAgain) {
  const PlayerMove& panel = *game.ui.GetUI<PlayerMove>(PanelType::PlayerMove);
  GuideManager& guide = GuideManager::Instance();
  guide.SetCurGuideData(1, 2);
  guide.ShowGuideUI(false);
  hero().entrance.startTutorialStep(ActorEntrance::TutorialStep::Move);
  game.pass(3);  // The words have been typed.
  EXPECT_TRUE(panel.GuideMoveStick->active());
  game.play(Script().press({200, 300}).wait().move({400, 300}).wait());
  EXPECT_TRUE(guide.IsInGuideTheStep(2, 0));
  EXPECT_FALSE(panel.GuideMoveStick->active());
  lift();
  EXPECT_TRUE(panel.GuideMoveStick->active());
}

TEST_F(PlayerMoveTest, WhoeverWalksWithKeysSeesTheHintUntilTheLessonEnds) {
  const PlayerMove& panel = *game.ui.GetUI<PlayerMove>(PanelType::PlayerMove);
  GuideManager& guide = GuideManager::Instance();
  hero().entrance.startTutorialStep(ActorEntrance::TutorialStep::Move);
  guide.SetCurGuideData(1, 2);
  guide.ShowGuideUI(false);
  game.pass(3);  // The words have been typed.
  game.play(Script().key(engine::Key::W).wait(2));
  ASSERT_TRUE(guide.IsInGuideTheStep(2, 0));
  EXPECT_TRUE(panel.GuideMoveStick->active());
  hero().entrance.endTutorialStep(ActorEntrance::TutorialStep::Move);
  game.frame();
  EXPECT_FALSE(panel.GuideMoveStick->active());
}

}  // namespace
}  // namespace game
