/*
 * Places enemies and interactable objects around a fixed camera and checks the arrows that
 * SightTipPanel shows for those out of view. Enemies and cards have separate lists of arrows,
 * which are updated when a frame passes, so a frame lies between each change of the scene and its
 * check. The last test opens MainMiddleGroup as well, because the two panels share the screen.
 */
#include "screens/run/sight_tip_panel.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "combat/interactables/interactable_manager.h"
#include "engine/canvas/element.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "presentation/camera/camera_manager.h"
#include "screens/hud_stage.h"
#include "screens/run/main_middle_group.h"

namespace game {
namespace {

// The camera looks down along z at the origin.
class SightTipPanelTest : public testing::Test {
 protected:
  // From a height of 20 and 20 behind, a tilt of 45 degrees aims exactly at the origin. With the
  // enemies' AI off they stay where a test puts them, and the closing frame applies the camera
  // before the first enemy appears.
  SightTipPanelTest() {
    stage.config.IsOpenEnemyAI = false;
    CameraDef camera;
    camera.position = {0, 20, -20};
    camera.euler = {45, 0, 0};
    stage.camera.SetVirtualCamera(std::nullopt);
    stage.camera.SetMainCamera(camera);
    stage.frame();
  }

  BaseActor& enemyAt(engine::Vec2 position) {
    return *stage.actors.GetActorByUid(stage.actors.CreateEnemyActor({.enemyID = 101, .pos = position}));
  }
  // Arrows out of use stay in the list as inactive children, so the number of children says
  // nothing about how many are shown.
  static auto shownIn(const engine::ObjectRef& list) {
    return std::ranges::count_if(list->children(), &engine::Object::active);
  }

  HUDStage stage;
  SightTipPanel& panel = stage.open<SightTipPanel>(PanelType::SightTip);
};

TEST_F(SightTipPanelTest, AnArrowStandsOnTheBorderAndPointsAtItsEnemy) {
  panel.Range->setPosition({0, 0});  // The enemies stand beside, above and below the middle of the screen.
  enemyAt({0, 0});
  stage.frame();
  EXPECT_EQ(shownIn(panel.ActorArrowList), 0);

  const engine::Vec2 half{panel.Range->rect().width / 2, panel.Range->rect().height / 2};
  // Enemy position, expected place relative to the middle of Range, and angle. An enemy at {30, 0}
  // is off to the right, so its arrow stands at {half.x, 0}, turned by 90 degrees from pointing
  // up.
  const std::tuple<engine::Vec2, engine::Vec2, float> cases[] = {
      {{30, 0}, {half.x, 0}, 90}, {{0, 60}, {0, half.y}, 0}, {{0, -60}, {0, -half.y}, 180}};
  const engine::Object& arrow = *panel.ActorArrowList->children()[0];
  for (const auto& [position, place, angle] : cases) {
    BaseActor& enemy = enemyAt(position);
    stage.frame();
    ASSERT_TRUE(arrow.active());
    EXPECT_LT(glm::distance(arrow.get<engine::Element>()->position(), place), 1);
    // The sign is dropped because 180 and -180 are the same direction; for the enemy on the right,
    // the place already tells the side.
    EXPECT_NEAR(std::abs(arrow.child("Pointer")->get<engine::Element>()->rotation()), angle, 0.5);
    // The enemy must be gone before the next case, which expects the first arrow to be free again.
    enemy.reactions.KillSelf();
    stage.frame();
    EXPECT_FALSE(arrow.active());
  }
}

TEST_F(SightTipPanelTest, CardsHaveArrowsOfTheirOwnAndSurplusEnemiesGetNone) {
  constexpr int lantern = 7, heart = 1;
  // Ten enemies on the left compete for eight arrows. Of the two objects on the right one gets a
  // card arrow, and it doesn't count towards the eight.
  for (int i = 0; i < 10; ++i) enemyAt({-30, 2 * i});
  for (const int id : {lantern, heart}) stage.manager.InteractableManager->CreateInteractable(id, {30, 0, 0});
  stage.frame();
  EXPECT_EQ(shownIn(panel.ActorArrowList), 8);
  EXPECT_EQ(shownIn(panel.CardArrowList), 1);
}

// Whoever taps the card must not give up the run.
TEST_F(SightTipPanelTest, ACardsArrowKeepsClearOfTheFlag) {
  constexpr int lantern = 7;
  const engine::Object& flag =
      *stage.open<MainMiddleGroup>(PanelType::MainMiddleGroup).giveupBtn->object().child("Disc");
  // The left edge of the flag's disc, which the arrow must not reach.
  const float edge = stage.pointOn(flag, {0, 0.5f}).x;
  stage.manager.InteractableManager->CreateInteractable(lantern, {60, 0, 20});
  stage.frame();
  const engine::Object& arrow = *panel.CardArrowList->children()[0];
  ASSERT_TRUE(arrow.active());
  const engine::Object& pointer = *arrow.child("Pointer");
  // The pointer is rotated, so the side that leads towards the lantern is its own upper edge. Both
  // ends and the middle of that edge are checked.
  for (const engine::Vec2 corner : {engine::Vec2{0, 1}, {0.5f, 1}, {1, 1}})
    EXPECT_LT(stage.pointOn(pointer, corner).x, edge);
}

}  // namespace
}  // namespace game
