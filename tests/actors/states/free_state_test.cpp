// An actor between actions: it stands, faces enemies, and walks by the stick or along a path.
#include <gmock/gmock.h>

#include "engine/core/log.h"
#include "entities/navigation/nav_map.h"
#include "framework/input/base_input.h"
#include "presentation/camera/camera_manager.h"
#include "profile/player.h"
#include "support/fight.h"

namespace game {
namespace {

using engine::Vec3;

constexpr int mob = 7;

class FreeStateTest : public testing::Test, protected Fight {
 protected:
  FreeStateTest() {
    content.write("ResActor", R"([
      {"id": 1, "name": "hero", "actorType": "Hero", "cmdMapperID": 1},
      {"id": 7, "name": "mob", "hp": 1000, "movespeed": 3, "stiffable": true}])");
  }
  // Spawns the hero and waits until it has scaled in.
  void begin() {
    start();
    hero();
    pass(0.6);
    // The optional delays building the stick until start() has run.
    stick.emplace(InputID::MoveStick0);
    stick->EnableInput();
  }
  // The axes stay held over all later frames until the next call.
  void hold(engine::Vec2 axes) { stick->v = axes; }
  Vec3 facingStick() { return hero().facing.rotate().StickInputVec; }

  std::optional<AxesInput> stick;
};

TEST_F(FreeStateTest, TheStickMovesTheHeroRelativeToTheCamera) {
  begin();
  // A yaw of 90 degrees turns the view along +x, so pushing the stick up walks that way. The pitch
  // of 50 must not shorten the step: one second covers 5 units.
  game->camera.SetMainCamera({.euler = {50, 90, 0}});
  hold({0, 1});
  pass(1);
  EXPECT_NEAR(hero().position().x, 5, 0.001);
  EXPECT_NEAR(hero().position().z, 0, 0.001);
}

TEST_F(FreeStateTest, WhoeverIsSlowedByMoreThanHisSpeedStandsStill) {
  begin();
  constexpr int anyEffect = 1;
  // The penalty of 100 far exceeds the speed of 5. An unclamped sum would send the hero backwards.
  hero().data.attributes[EntityAttributeMap::Movespeed].SetFlatModified(anyEffect, -100);
  hold({0, 1});
  pass(1);
  EXPECT_NEAR(glm::length(hero().position()), 0, 0.001);
}

TEST_F(FreeStateTest, TheHeroSlidesAlongAWall) {
  begin();
  // The wall's near face lies at z = 3 - 2 / 2 = 2.
  makeRoom({40, 40}, {{.center = {0, 3}, .size = {40, 2}}});
  hold({0.6f, 0.8f});
  pass(1);
  // The part along the wall is kept in full: 0.6 * 5 = 3 units in a second. The other part, 4
  // units, is stopped by the wall.
  EXPECT_NEAR(hero().position().x, 3, 0.001);
  EXPECT_LT(hero().position().z, 2);
}

TEST_F(FreeStateTest, WithoutInputTheHeroFacesTheNearestEnemyOrSideways) {
  begin();
  hold({-0.6f, 0.8f});
  pass(0.1);
  hold({0, 0});
  pass(0.15);
  // Shortly after the stick is released the diagonal still holds. Between 0.15 s and 0.25 s it
  // gives way to the side it leaned to.
  EXPECT_EQ(facingStick(), Vec3(-0.6f, 0, 0.8f));
  pass(0.1);
  EXPECT_EQ(facingStick(), Vec3(-1, 0, 0));
  EXPECT_EQ(hero().facing.GetActorFace(), -1);

  enemy(mob, {5, 0});
  frames(2);
  EXPECT_EQ(hero().facing.GetActorFace(), 1);
}

TEST_F(FreeStateTest, AutoBattleMovesTheHeroOnlyWhileTheStickIsAtRest) {
  begin();
  game->player.Config.AutoBattleEnabled = true;
  hero().PlayerAI->ChangePlayerAIState(PlayerAIState::None);  // The AI sets no goals of its own.
  hero().targeting.SetTargetPos({9, 0, 0}, FindSimilarNodeType::Cross);
  hold({-1, 0});
  pass(0.2);
  // The stick wins over the goal on the right: 0.2 s at speed 5 is 1 unit to the left.
  EXPECT_NEAR(hero().position().x, -1, 0.001);
  hold({0, 0});
  // The way from -1 to 9 takes 2 s, so 4 s leave ample time.
  pass(4);
  EXPECT_NEAR(hero().position().x, 9, 0.5);

  hold({-1, 0});
  hero().forcedMove.SetBrake(true, 5);  // Now the hero is led to a goal.
  hero().targeting.SetTargetPos({9, 0, 5}, FindSimilarNodeType::Cross);
  pass(2);
  // The hero arrives although the stick is still held to the left.
  EXPECT_NEAR(hero().position().z, 5, 0.5);
}

TEST_F(FreeStateTest, AMonsterWalksAroundAnObstacle) {
  begin();
  // The hero spawns at the origin, in the middle of the monster's way, and is moved aside.
  hero().RePos({0, 0, -15});
  // The block reaches from z = -4 to 4 and cuts the straight line. The detour of about 13 units
  // takes over 4 s at speed 3.
  makeRoom({40, 40}, {{.center = {0, 0}, .size = {1, 8}}});
  BaseActor& monster = enemy(mob, {-5, 0});
  pass(0.6);
  monster.data.TargetPos = {5, 0, 0};
  pass(8);
  EXPECT_NEAR(monster.position().x, 5, 0.5);
  EXPECT_NEAR(monster.position().z, 0, 0.5);
}

TEST_F(FreeStateTest, AMonsterThatIsPushedAwayFromItsGoalComesBack) {
  begin();
  hero().RePos({0, 0, -15});
  BaseActor& monster = enemy(mob, {-5, 0});
  pass(0.6);
  monster.data.TargetPos = {5, 0, 0};
  pass(8);
  // 10 * 0.4 = 4 units back, from about 5 to 1. The monster had already arrived, so it must notice
  // that it is off its goal again.
  monster.forcedMove.CustomMove(
      {.MoveDirect = {-1, 0, 0}, .MoveSpeed = 10, .LifeTimeSecond = 0.4f, .Source = MoveInfoSource::SkillEffect});
  pass(0.5);
  EXPECT_LT(monster.position().x, 3);
  pass(4);
  EXPECT_NEAR(monster.position().x, 5, 0.5);
}

TEST_F(FreeStateTest, APathIsRecomputedWhenTheGridChanges) {
  begin();
  hero().RePos({0, 0, -15});
  BaseActor& monster = enemy(mob, {-5, 0});
  monster.data.TargetPos = {5, 0, 0};
  pass(1);
  // Changing the room while the monster walks makes its path outdated. Comparing generations
  // reveals that in the next frame.
  makeRoom({30, 24}, {{.center = {0, 0}, .size = {1, 8}}});
  frame();
  EXPECT_EQ(monster.NavPath.generation, game->navMap.generation());
  // More than two nodes mean that the new path bends around the block.
  EXPECT_GT(monster.NavPath.nodes.size(), 2);
  pass(8);
  EXPECT_NEAR(monster.position().x, 5, 0.5);
}

TEST_F(FreeStateTest, AStunnedActorStandsStillAndThenWalksOn) {
  begin();
  BaseActor& monster = enemy(mob, {5, 0});
  monster.data.TargetPos = {15, 0, 0};
  pass(1.6);
  const float before = monster.position().x;
  monster.data.StiffEndTick = now() + 1;
  pass(0.9);
  EXPECT_TRUE(monster.data.OnStiff);
  // The tolerance of 0.06 is what the monster walks in 0.02 s.
  EXPECT_NEAR(monster.position().x, before, 0.06);
  pass(0.6);
  EXPECT_FALSE(monster.data.OnStiff);
  // The stun ends after 1 s of these 1.5 s. The remaining half second is worth about 1.5 units at
  // speed 3.
  EXPECT_GT(monster.position().x, before + 1);
}

TEST_F(FreeStateTest, AnActorOutsideTheGridWalksTowardsItAndWarnsOnce) {
  begin();
  BaseActor& monster = enemy(mob, {100, 0});
  // Created after the spawn, so it counts the warnings from here on.
  const engine::LogRecorder log;
  monster.data.TargetPos = {5, 0, 0};
  pass(1);
  EXPECT_LT(monster.position().x, 99);
  // The monster stays off the grid for many frames, yet the warning is not repeated in each.
  EXPECT_EQ(log.count(engine::LogLevel::Warning), 1);
}

}  // namespace
}  // namespace game
