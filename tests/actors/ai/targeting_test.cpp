/*
 * Checks how actors choose targets and how these choices become goals and commands. Searches for
 * enemies depend on who is asking, on distance and on auto battle; the goal set for the hero is
 * moved out of walls. Automatic attacks and rolls turn a target, or the path to the goal, into a
 * stick direction and queue it as a command, which the tests read back from the input module.
 * Directions are seen from the camera, so several tests turn it by 90 degrees to tell screen axes
 * from world axes. Each test calls start() first, and the hero exists from the first call of
 * hero().
 */
#include "actors/ai/actor_targeting.h"

#include <gmock/gmock.h>

#include "entities/navigation/nav_map.h"
#include "presentation/camera/camera_manager.h"
#include "profile/player.h"
#include "support/fight.h"

namespace game {
namespace {

using engine::Vec3;

class TargetingTest : public testing::Test, protected Fight {
 protected:
  static constexpr int mob = 7;

  TargetingTest() {
    content.write("ResActor", R"([{"id": 1, "name": "hero", "actorType": "Hero", "cmdMapperID": 1},
                                  {"id": 7, "name": "mob", "hp": 1000}])");
  }
};

TEST_F(TargetingTest, AMonsterAlwaysTargetsTheHero) {
  start();
  const ActorTargeting& targeting = enemy(mob, {500, 0}).targeting;
  // Without a hero there is no target, and the direction is zero rather than undefined.
  EXPECT_EQ(targeting.SearchRadarSensorsActor(), nullptr);
  EXPECT_EQ(targeting.GetRealAcionDirect(), Vec3(0));
  hero();
  // The monster is 500 units away, so no search radius applies to it.
  EXPECT_EQ(targeting.SearchRadarSensorsActor(), &hero());
  EXPECT_EQ(targeting.GetMinDistOppo(), &hero());
  EXPECT_EQ(targeting.GetMaxDisOppo(), &hero());
}

TEST_F(TargetingTest, QuadrantsAreThoseOfTheScreen) {
  start();
  game->camera.SetMainCamera({.euler = {45, 90, 0}});  // +x is up on the screen, and +z is left
  const struct {
    // On this screen the quadrants run counterclockwise from the lower left: (-1, 1) is down and
    // left, hence 0, and (1, 1) is up and left, hence 3.
    Vec3 target;
    int quadrant;
  } cases[] = {{{-1, 0, 1}, 0}, {{-1, 0, -1}, 1}, {{1, 0, -1}, 2}, {{1, 0, 1}, 3}};
  for (const auto& [target, quadrant] : cases)
    EXPECT_EQ(hero().targeting.GetRelativeQuadrant(target), quadrant) << target.x << ' ' << target.z;
}

TEST_F(TargetingTest, TheHeroTargetsEnemiesInRange) {
  start();
  const ActorTargeting& targeting = hero().targeting;
  EXPECT_EQ(targeting.GetOffsetEnemyAngle(), 0);
  // Three enemies stand exactly 10 units away, so both the nearest and the farthest are decided by
  // the tie.
  enemy(mob, {0, 10});
  enemy(mob, {10, 0});
  BaseActor& last = enemy(mob, {0, -10});
  enemy(mob, {100, 0});  // beyond the search radius

  EXPECT_EQ(targeting.SearchRadarSensorsActor(), &last);  // The last actor wins a tie.
  EXPECT_EQ(targeting.GetMinDistOppo(), &last);
  EXPECT_EQ(targeting.GetMaxDisOppo(), &last);
  EXPECT_EQ(targeting.GetOffsetEnemyAngle(), -90);

  game->player.Config.AutoBattleEnabled = true;
  EXPECT_EQ(targeting.GetMinDistOppo(), nullptr);  // Auto battle only attacks within the weapon's range.
  BaseActor& near = enemy(mob, {2.9f, 0});
  EXPECT_EQ(targeting.GetMinDistOppo(), &near);
}

TEST_F(TargetingTest, ARandomNeighbourIsNeverTheExcludedActor) {
  start();
  BaseActor& one = enemy(mob, {1, 0});
  // Draws among enemies within 5 units, leaving out the first one. While that is the only enemy,
  // the result is null.
  const auto neighbour = [&] { return hero().targeting.GetRandNeighbor(EntityCamp::Enemy, 5, one.data.Uid); };
  EXPECT_EQ(neighbour(), nullptr);
  BaseActor& other = enemy(mob, {2, 0});
  BaseActor& third = enemy(mob, {-2, 0});
  // Lies just outside the radius of 5; the assertion in the loop would fail if it were ever drawn.
  enemy(mob, {6, 0});
  int drawn[2] = {0, 0};
  for (int i = 0; i < 200; ++i) {
    BaseActor* found = neighbour();
    ASSERT_TRUE(found == &other || found == &third);
    ++drawn[found == &other];
  }
  // About 100 draws each are expected, with a standard deviation of 7. Fewer than 60 would mean a
  // biased choice, not bad luck.
  EXPECT_GT(std::min(drawn[0], drawn[1]), 60);
}

TEST_F(TargetingTest, ATargetInAWallIsMovedOutOfIt) {
  start();
  makeRoom({40, 40}, {{.center = {0, 0}, .size = {4, 4}}});
  const NavMap& map = game->navMap;
  struct Case {
    Vec3 wanted;
    FindSimilarNodeType type;
    Vec3 taken;
  };
  // The wall covers -2 to 2 on both axes. A free position is taken as it is, not moved to the
  // centre of its node. A blocked one becomes the centre of a free node: 2.25 is the first centre
  // beyond the edge at 2.
  for (const Case& c : {Case{{5.1f, 0, 5.1f}, FindSimilarNodeType::Cross, {5.1f, 0, 5.1f}},
                        {{1.9f, 0, 0.1f}, FindSimilarNodeType::Cross, {2.25f, 0, 0.25f}},
                        {{0.1f, 0, 0.1f}, FindSimilarNodeType::Direct, {2.25f, 0, -1.75f}}}) {
    hero().targeting.SetTargetPos(c.wanted, c.type);
    const Vec3 taken = hero().data.TargetPos;
    EXPECT_TRUE(map.IsCanWalk(map.FindNode(taken)));
    EXPECT_LT(glm::length(taken - c.taken), 0.001) << taken.x << " " << taken.z;
  }
}

TEST_F(TargetingTest, AutoCommandsAimInStickSpace) {
  start();
  BaseActor& monster = enemy(mob, {0, 5});
  hero();
  pass(0.6);
  game->camera.SetMainCamera({.euler = {50, 90, 0}});
  ActorAutoCommands& commands = hero().autoCommands;
  const auto sent = [&] { return hero().ActorInputModule.state().cmdUnits.back(); };

  // With the goal at his own position and no target, a roll has no direction, so nothing is
  // queued.
  hero().data.TargetPos = hero().position();
  EXPECT_FALSE(commands.AutoRoll(nullptr));
  EXPECT_FALSE(commands.AutoAttack(nullptr));
  ASSERT_TRUE(commands.AutoAttack(&monster));
  // The monster is 5 units along +z, which is left on this screen, so the stick points to -x. The
  // roll below is turned 10 degrees away from that line.
  EXPECT_LT(glm::length(sent().StructData.StickData - Vec3(-5, 0, 0)), 0.001);
  EXPECT_TRUE(sent().IsAutoCmd);
  ASSERT_TRUE(commands.AutoRoll(&monster));
  EXPECT_NEAR(engine::signedAngleAboutUp({-5, 0, 0}, sent().StructData.StickData), 10, 0.01);
}

// The wall ends at z = 5, and a roll is 5 units long.
TEST_F(TargetingTest, AnAutoRollWithoutATargetTakesTheWayToTheGoal) {
  start();
  makeRoom({40, 40}, {{.center = {5, 0}, .size = {1, 10}}});
  hero();
  pass(0.6);
  // Returns the direction of the roll queued last. The same hero is used for all four rolls, so a
  // path kept from an earlier goal would show up as a wrong direction.
  const auto rollFrom = [this](Vec3 here, Vec3 goal) {
    hero().RePos(here);
    hero().data.TargetPos = goal;
    EXPECT_TRUE(hero().autoCommands.AutoRoll(nullptr));
    return engine::normalized(hero().ActorInputModule.state().cmdUnits.back().StructData.StickData);
  };
  const Vec3 middle{0.25f, 0, 0.25f}, atEndOfWall{3.75f, 0, 4.25f}, behindWall{10.25f, 0, 2.25f};
  EXPECT_GT(rollFrom(middle, {0.25f, 0, 15.25f}).z, 0.99f);
  EXPECT_LT(rollFrom(middle, {-9.75f, 0, 0.25f}).x, -0.99f) << "the path to the last goal doesn't count";
  EXPECT_GT(rollFrom(middle, behindWall).z, 0.5f);
  // The straight line to the goal runs into the wall, since z falls from 4.25 to 2.25 while the
  // wall reaches up to 5. The roll therefore has to lean towards +z, but only slightly: an x above
  // 0.9 allows about 25 degrees.
  const Vec3 roundCorner = rollFrom(atEndOfWall, behindWall);
  EXPECT_GT(roundCorner.x, 0.9f) << "it would end far beyond the corner";
  EXPECT_GT(roundCorner.z, 0) << "it would end at the wall";
}

}  // namespace
}  // namespace game
