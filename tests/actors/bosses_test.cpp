// Tests the authored monsters and bosses of the glasshouse that the first fight doesn't have.
#include <gmock/gmock.h>

#include <cstdlib>

#include "actors/boss_fight.h"
#include "combat/flying/flying_object.h"
#include "combat/flying/flying_object_manager.h"
#include "engine/core/random.h"
#include "entities/navigation/nav_map.h"
#include "framework/tables/rows/ai_tables.h"
#include "framework/util/vector_utils.h"

namespace game {
namespace {

// An action id is its owner's id times 1000 plus a number, so 508003 belongs to 508. A recorded
// error line fails these tests too, through TearDown() in BossFight.
class BossesTest : public BossFight {
 protected:
  static constexpr int shearbeak = 103, oilgnat = 104, crownedSnip = 202, crownedBarrow = 508, bellows = 520;
};

TEST_F(BossesTest, EachMonsterComesAndHurtsAStandingHero) {
  for (const int id : {shearbeak, oilgnat, crownedSnip, crownedBarrow, bellows}) {
    hero().RePos({-2, 0, -4});
    hero().data.CurHp = plentyOfHP;
    BaseActor& monster = meet(id, {3, 5});
    for (const double end = now() + 12; now() < end && hero().data.CurHp == plentyOfHP;) frame();
    EXPECT_LT(hero().data.CurHp, plentyOfHP) << id;
    dismiss(monster);
  }
}

// The hero stands in front of the monster, and moves to `refuge` at the last moment of the wind-up, or stays.
TEST_F(BossesTest, AnAttackIsMarkedLongEnoughAndSparesAHeroWhoLeavesTheMark) {
  struct Case {
    int monster, action;
    float distance;
    engine::Vec3 refuge;
  };
  for (const Case& c : {Case{shearbeak, 103002, 3, {2.5f, 0, 1.5f}},
                        {crownedSnip, 202002, 2, {2, 0, 1}},
                        {crownedSnip, 202003, 3, {3, 0, 1.8f}},
                        {crownedBarrow, 508002, 2.8f, {2, 0, 1.5f}},
                        {crownedBarrow, 508003, 4, {4, 0, 1.4f}},
                        {bellows, 520002, 3, {3.6f, 0, 0}},
                        {bellows, 520003, 5, {3, 0, 2.3f}},
                        {bellows, 520101, 4, {4, 0, 1.7f}}})
    for (const bool dodges : {false, true}) {
      SCOPED_TRACE(c.action);
      hero().RePos({c.distance, 0, 0});
      hero().data.CurHp = plentyOfHP;
      BaseActor& monster = meetIdle(c.monster);
      order(monster, c.action);
      pass(0.5);
      // Half a second into the wind-up a marker must be there and the blow must not. An entry of
      // -1 doesn't count as a marker.
      EXPECT_THAT(monster.markers.state().warnActionHitboxVfxIds, testing::Contains(testing::Ne(-1)));
      EXPECT_EQ(hero().data.CurHp, plentyOfHP);
      if (dodges) hero().RePos(c.refuge);
      // With the half second above, the result is read 1.1 s after the order for crownedSnip and
      // 1.9 s for the others. Its 202003 runs on into five more actions, so a long wait would also
      // judge what follows the marked blow.
      pass(c.monster == crownedSnip ? 0.6 : 1.4);
      // Checked both ways: a hero who stays must be hurt, so an attack that misses altogether
      // fails as well as one that reaches the refuge.
      EXPECT_EQ(hero().data.CurHp == plentyOfHP, dodges);
      dismiss(monster);
    }
}

TEST_F(BossesTest, TheCrownedSnipLeapsThreeTimes) {
  hero().RePos({3, 0, 0});
  BaseActor& snip = meetIdle(crownedSnip);
  // With the AI off, nothing else is ordered: the five later actions must follow from 202003 by
  // themselves.
  order(snip, 202003);
  EXPECT_THAT(watch(snip, 6), testing::ElementsAre(202003, 202004, 202005, 202006, 202007, 202008));
}

TEST_F(BossesTest, TheCrownedBarrowStopsAtAWallInsteadOfSlidingOutOfItsLane) {
  makeRoom({12, 16}, {{{3.5f, 0}, {1, 16}}});
  hero().RePos({2, 0, 2});
  BaseActor& barrow = meetIdle(crownedBarrow);
  order(barrow, 508003);
  EXPECT_THAT(watch(barrow, 3), testing::ElementsAre(508003, 508004, 508005));
  // The lane runs from the origin through the hero at (2, 2), where x equals z. Sliding along the
  // wall, which begins at x = 3, would hold x while z grew, and the two would part.
  EXPECT_NEAR(barrow.position().z, barrow.position().x, 0.1);
  pass(3);
  EXPECT_FALSE(barrow.wallBump.IsStartBump());
}

TEST_F(BossesTest, BellowsChargeReboundsTwiceAlsoAfterAStunHasBrokenTheLastOne) {
  hero().RePos({3, 0, 1});
  BaseActor& boss = meetIdle(bellows);
  order(boss, 520101);
  pass(1.2);
  constexpr int stun = 1101;
  SkillEffect::Event(&hero(), &boss, stun);
  EXPECT_THAT(watch(boss, 8), testing::Not(testing::Contains(520104)));

  // A fresh order must give the full chain again: 520102 runs three times, with 520105 and 520104
  // after the first two. A count left over from the broken chain would change the list.
  order(boss, 520101);
  EXPECT_THAT(watch(boss, 15),
              testing::ElementsAre(520101, 520102, 520105, 520104, 520102, 520105, 520104, 520102, 520103));
  EXPECT_EQ(actionOf(boss), 0);
}

TEST_F(BossesTest, TheEndOfAnInterruptedChargeLeavesAKnockBackAlone) {
  hero().RePos({4, 0, 4});
  BaseActor& boss = meetIdle(bellows);
  order(boss, 520101);
  pass(1.15);
  ASSERT_EQ(actionOf(boss), 520102);
  // The knock-back is set after the charge is stopped but before the next frame, so whatever the
  // charge still cleans up in those two frames meets a movement that isn't its own. The speed of 6
  // must survive that.
  boss.ActionManager.StopCurrentAction();
  boss.ActorMoveInfoModule.SetCurMoveInfo(
      {.MoveDirect = {-1, 0, 0}, .MoveSpeed = 6, .LifeTimeSecond = 1, .Source = MoveInfoSource::SkillEffect});
  frames(2);
  EXPECT_FALSE(boss.wallBump.IsStartBump());
  EXPECT_EQ(boss.ActorMoveInfoModule.CurrentMoveInfo().MoveSpeed, 6);
}

TEST_F(BossesTest, BellowsFanTakesDoubleDamageFromBehindAndItsBreakStunsHim) {
  constexpr int anyUid = 1;
  // At his full strength, one blow would break it for good.
  hero().data.attributes[EntityAttributeMap::Attack].SetFlatModified(anyUid, -80);
  hero().RePos({4, 0, 0});
  BaseActor& boss = meetIdle(bellows);
  const int plain = chop(boss, ahead);
  // If the plain blow dealt nothing, the comparison with 2 * plain would hold for zeros and prove
  // nothing.
  ASSERT_GT(plain, 0);
  while (!boss.data.IsNormalAttackFobidden()) ASSERT_EQ(chop(boss, behind), 2 * plain);
  EXPECT_EQ(actionOf(boss), 520009);
  EXPECT_EQ(chop(boss, behind), plain) << "a broken fan is no weak point";
  pass(6);
  EXPECT_FALSE(boss.data.IsNormalAttackFobidden());
  EXPECT_EQ(chop(boss, behind), 2 * plain);
}

TEST_F(BossesTest, BellowsCindersFlyWhereHisWarningsPoint) {
  // Returns the angles of the shots from the +x axis, in which the hero stands.
  const auto anglesAfter = [this](int action) {
    hero().RePos({5, 0, 0});
    BaseActor& boss = meetIdle(bellows);
    order(boss, action);
    pass(0.5);
    hero().RePos({-5, 0, -7});  // The shots don't follow.
    pass(1.5);
    std::vector<float> angles;
    // The boss stands at the origin, so a shot's position gives the direction in which it has
    // flown.
    for (const auto& shot : FlyingObjectManager::Instance().FOs())
      angles.push_back(engine::signedAngleAboutUp(engine::right, VectorUtils::GetXZPlatVector(shot->position())));
    dismiss(boss);
    // Adds to the two seconds in dismiss(), because the next call would count leftover shots as
    // its own.
    pass(2);
    return angles;
  };
  using namespace testing;
  std::vector<Matcher<float>> arrows;
  // Gives twelve directions, -165, -135 and so on to 165, which pass the hero's 0 degrees by 15 on
  // both sides.
  for (float angle = -165; angle < 180; angle += 30) arrows.push_back(FloatNear(angle, 1));
  EXPECT_THAT(anglesAfter(520002), UnorderedElementsAreArray(arrows));
  EXPECT_THAT(anglesAfter(520003), AllOf(SizeIs(3 * 4), Each(FloatNear(0, 30))));
}

TEST_F(BossesTest, BellowsRoarsOnceAfter25Seconds) {
  constexpr int roar = 520004;
  const BaseActor& boss = meet(bellows, {3, 3});
  // watch() lets the time pass, so the second call covers seconds 24 to 84 of the fight, and a
  // second roar in there would fail.
  EXPECT_THAT(watch(boss, 24), testing::Not(testing::Contains(roar)));
  EXPECT_THAT(watch(boss, 60), testing::Contains(roar).Times(1));
  EXPECT_EQ(boss.ActorAIModule.state().CurResAIGroup->id, 521);
}

// The hero jumps about a room with blocks in it, and stuns the boss at any moment. BOSS_FIGHTS sets the seeds.
TEST_F(BossesTest, NoBossFreezesOrLeavesTheRoom) {
  makeRoom({12, 16}, {{{-3, 3}, {3, 1}}, {{4, -4}, {1, 4}}});
  const char* wanted = std::getenv("BOSS_FIGHTS");
  // The variable holds a count: 20 runs the seeds 0 to 19. The default of 7 gives one fight to
  // each entry of `bosses`, which has bellows in it twice.
  for (int seed = 0; seed < (wanted ? std::atoi(wanted) : 7); ++seed) {
    engine::Random random(static_cast<std::uint64_t>(seed));
    hero().data.CurHp = plentyOfHP;
    constexpr int bosses[] = {crownedBarrow, bellows, 530, 540, 550, 560, bellows};
    BaseActor& boss = meet(bosses[static_cast<std::size_t>(seed) % std::size(bosses)]);
    double lastAttack = now();
    for (const double end = now() + 70; now() < end; frame()) {
      if (random.next() % 100 == 0) hero().RePos(game->navMap.RandomValidPosInRect({0, 0, 0}, 0, 30));
      if (random.next() % 300 == 0) SkillEffect::Event(&hero(), &boss, 1101);
      const ActorAction* action = boss.ActionManager.currentAction();
      // actionOf() comes first because it rules out that there is no action to ask. Only the first
      // 100 ms of an attack count, so a boss stuck in one attack for 20 seconds is caught as
      // frozen too.
      if (actionOf(boss) != 0 && action->action().actionKind == ResActionKind::KindAttack &&
          action->timeMS() < 100)
        lastAttack = now();
      ASSERT_LT(now() - lastAttack, 20) << "seed " << seed;
      ASSERT_TRUE(game->navMap.IsCanWalk(game->navMap.FindNode(boss.position()))) << "seed " << seed;
    }
    dismiss(boss);
  }
}

}  // namespace
}  // namespace game
