/*
 * Tests two cores: one throws bottles that fly in arcs and bounce between enemies, the other lays
 * fogs on enemies or on the ground. Each fixture starts the game with its core and a buff row
 * whose effect takes values from that core. The tests use the core, change its arguments or the
 * monsters while something is under way, and then check the recorded calls for targets, times and
 * the values passed along.
 */
#include "skills/cores/core_fight.h"
#include "skills/poison/poison_core.h"
#include "skills/poison/poison_zone_core.h"

namespace game {
namespace {

class PoisonCoreTest : public CoreFight {
 protected:
  static constexpr int hit = ElementConst::PoisonBottleDamage, hurtBuff = 2;

  // The range is 10, and each hit gives two stacks.
  PoisonCore& beginBottles(float bottles, float hits, float jumpSelf = 0, double step = 1.0 / 60) {
    return beginWith<PoisonCore>("PoisonCore", {0, 0, bottles, 9, 10, 0, 0, 50, 2, hits, jumpSelf, 1, 1},
                                 R"({"id": 2, "type": "PoisonHurt", "args": ["0.5", "0", "711240"]})", step);
  }

  // Returns null if no bottle is shown.
  const engine::Object* bottle() {
    // Skips effects without a node and returns the first that has one, so with several bottles in
    // the air this is just one of them.
    for (const int id : hero().EffectsList())
      if (const EffectNode* node = game->effects.GetEffectNode(id)) return node->effectObj();
    return nullptr;
  }
};

TEST_F(PoisonCoreTest, AVolleyFliesInArcsWithTheValuesOfEachThrow) {
  PoisonCore& core = beginBottles(3, 1);
  addMonsters({{10, 0}});
  core.OnUse();
  core.ApplyArgumentsChange(0, &CoreArguments::Damage, 50);
  pass(0.68);
  EXPECT_NEAR(bottle()->transform.position.y, 3, 0.02);
  pass(1.5);
  EXPECT_THAT(timesOf(hit), areAbout({1.03, 1.43, 1.83}));
  // The first bottle left at the use with 50% more damage; the others were thrown after the change
  // and carry 100%. A bottle keeps what it had when thrown.
  EXPECT_FLOAT_EQ(callsOf(hit)[0].ext.AttackEnhance, 1.5f);
  EXPECT_FLOAT_EQ(callsOf(hit)[1].ext.AttackEnhance, 2);
  EXPECT_THAT(each(ElementConst::ToxicBuffID, &Call::times), testing::ElementsAre(2, 2, 2));
  EXPECT_EQ(bottle(), nullptr);
}

TEST_F(PoisonCoreTest, ItIsRefusedWithoutAnEnemyInRangeOrWithACountBelowOne) {
  PoisonCore& core = beginBottles(1, 1);
  addMonsters({{10.1f, 0}});
  core.OnUse();
  addMonsters({{3, 0}});
  // Slots 2 and 9 hold the bottles and the hits per bottle, both 1 here, so each in turn becomes
  // -1. Taking the change back keeps the two cases apart.
  for (const int slot : {2, 9}) {
    core.ApplyArgumentsChange(0, slot, -2);
    core.OnUse();
    core.RemoveArgumentsChange(0, slot);
  }
  EXPECT_EQ(bottle(), nullptr);
  EXPECT_EQ(core.GetCurrentCD(), 0);
}

// The first target doesn't count as visited, so the bottle returns to it once, however far that is.
TEST_F(PoisonCoreTest, ABottleBouncesToTheUnvisitedAtAnyDistance) {
  PoisonCore& core = beginBottles(1, 9);
  const std::vector<int> uids = addMonsters({{2, 0}, {14, 0}});
  core.OnUse();
  pass(5);
  // Nine hits are allowed, but after the way there and back both enemies are visited and the
  // flight ends.
  EXPECT_THAT(targetsOf(hit), testing::ElementsAre(uids[0], uids[1], uids[0]));
}

TEST_F(PoisonCoreTest, ABottleHitsALoneEnemyAgainOnlyIfItMay) {
  PoisonCore& core = beginBottles(1, 3);
  addMonsters({{2, 0}});
  grantRepeats(1);
  core.OnUse();
  pass(0.5);
  EXPECT_EQ(callsOf(hit).size(), 1u);
  core.ApplyArgumentsChange(0, &PoisonCore::Arguments::JumpSelf, 1);
  pass(1.5);
  // The repeat throws its bottle after the change, and that one makes its full three hits on the
  // same enemy: 1 + 3 = 4.
  EXPECT_EQ(callsOf(hit).size(), 4u);
}

TEST_F(PoisonCoreTest, ABottleArrivesAtAnyFrameRateAndFromItsTargetsOwnSpot) {
  PoisonCore& core = beginBottles(1, 1, 0, 0.3);
  BaseActor& monster = actor(addMonsters({{3, 0}})[0]);
  // The flight starts with a length of 0, which the calculation of the arc has to bear.
  monster.RePos(hero().position());
  core.OnUse();
  monster.RePos({4.05f, 0, 0});  // Full steps of 2.7 units would pass it back and forth.
  frame();
  EXPECT_FLOAT_EQ(bottle()->transform.position.y, 1.5f);
  frames(4);
  EXPECT_EQ(callsOf(hit).size(), 1u);
}

TEST_F(PoisonCoreTest, ABottleWhoseTargetIsGoneBouncesOnFromThere) {
  PoisonCore& core = beginBottles(1, 2);
  const std::vector<int> uids = addMonsters({{4, 0}, {12, 0}});
  core.OnUse();
  // The bottle still flies to where the target was and bounces on; the hit on the lost target
  // isn't recorded.
  actor(uids[0]).DestroySelf();
  pass(2);
  EXPECT_THAT(targetsOf(hit), testing::ElementsAre(uids[1]));
}

TEST_F(PoisonCoreTest, NoBottleOutlivesItsLevelOrItsCore) {
  PoisonCore& core = beginBottles(3, 3);
  addMonsters({{9, 0}});
  core.OnUse();
  actors().ClearExceptPlayer();
  addMonsters({{9, 0}, {9, 4}});
  pass(9);
  EXPECT_THAT(calls, testing::IsEmpty());

  // Ends the core during the first recorded call of a hit. That hit is still completed, but no
  // bounce and no further bottle follows.
  afterCall = [this] { hero().reactions.RemoveBuff(coreBuff, 0); };
  core.OnUse();
  pass(2);
  EXPECT_EQ(callsOf(hit).size(), 1u);
  EXPECT_EQ(bottle(), nullptr);
}

TEST_F(PoisonCoreTest, TheHurtBuffKeepsItsIntervalAndTakesTheDamageOfTheCoreIfThereIsOne) {
  beginBottles(1, 1);
  give(actor(addMonsters({{3, 0}})[0]), hurtBuff);
  pass(0.7);
  hero().BuffManager.Reset();
  // The second trigger, at 1 s, comes without the core, so its bonus is 0 while the interval goes
  // on unchanged.
  pass(0.5);
  ASSERT_THAT(timesOf(hit), areAbout({0.5, 1}));
  EXPECT_EQ(calls[0].source, hero().data.Uid);
  EXPECT_FLOAT_EQ(calls[0].ext.AttackEnhance, 1.5f);
  EXPECT_TRUE(calls[0].ext.ForbidCrit);
  EXPECT_EQ(calls[1].ext.AttackEnhance, 0);
}

class PoisonZoneCoreTest : public CoreFight {
 protected:
  static constexpr int hit = ElementConst::PoisonZoneDamageID, fog = ElementConst::PoisonFogID, fogBuff = 2;

  // The range is 10, and a fog has the radius 2 and lasts 4 seconds.
  PoisonZoneCore& beginZones(float zones) {
    return beginWith<PoisonZoneCore>("PZoneCore", {0, 4, zones, 0, 0, 0, 2, 0, 10, 1, 1},
                                     R"({"id": 2, "type": "PoisonFog", "args": ["1", "1", "711115"]})");
  }
};

TEST_F(PoisonZoneCoreTest, ZonesGoToDifferentEnemiesAndTheFirstToTheOneOnTheAim) {
  PoisonZoneCore& core = beginZones(2);
  const std::vector<int> uids = addMonsters({{4, 0}, {0, 4}, {-3, 0}, {8, 0}, {0, -9}});
  // Which other enemy gets a zone is left open, so many rounds are run to catch it being the aimed
  // one. The aimed zone comes last in the record.
  for (int i = 0; i < 20; ++i) {
    calls.clear();
    core.OnDirUse({1, 0, 0});
    EXPECT_THAT(calls, testing::IsEmpty());
    frame();
    ASSERT_THAT(targetsOf(hit), testing::ElementsAre(testing::Ne(uids[0]), uids[0]));
    ASSERT_EQ(callsOf(fog).size(), 2u);
  }
  EXPECT_EQ(calls.back().ext.SkillSourcePos, engine::Vec3(4, 0, 0));
  EXPECT_EQ(calls.back().ext.Duration, 4);
  EXPECT_EQ(calls.back().ext.Size, 2);
}

TEST_F(PoisonZoneCoreTest, ZonesWithoutAnEnemyLieAlongTheAimOrAnywhereInRange) {
  PoisonZoneCore& core = beginZones(3);
  core.OnDirUse({1, 0, 0});
  frame();
  ASSERT_EQ(calls.size(), 3u);
  EXPECT_THAT(calls[2].ext.SkillSourcePos.x, testing::AllOf(testing::Gt(0), testing::Le(5)));
  EXPECT_NEAR(calls[2].ext.SkillSourcePos.z, 0, 1e-4);

  addMonsters({{0, 7}});
  core.OnUse();
  frame();
  ASSERT_EQ(callsOf(fog).size(), 6u);
  // One enemy for three zones: the last goes to it, the others to places within range.
  EXPECT_EQ(calls.back().ext.SkillSourcePos, engine::Vec3(0, 0, 7));
  for (const Call& call : callsOf(fog)) EXPECT_LE(glm::length(call.ext.SkillSourcePos), 10);

  core.ApplyArgumentsChange(0, &CoreArguments::ExtraNum, -4);
  core.OnUse();
  frame();
  EXPECT_EQ(callsOf(fog).size(), 6u);
}

TEST_F(PoisonZoneCoreTest, AFogReadsTheCoresSizeAtEachTriggerAndNeedsTheCore) {
  PoisonZoneCore& core = beginZones(1);
  const CacheSourceData heroOfTheFog{.CacheAttackVal = 70};
  actor(addMonsters({{3, 0}})[0]).reactions.AddBuff(nullptr, *game->tables.GetResBuff(fogBuff), &heroOfTheFog);
  core.ApplyArgumentsChange(0, &CoreArguments::Size, 50);
  pass(1.5);
  hero().BuffManager.Reset();
  pass(2);
  // One fog comes at the start with size 2 and one after 1 s with 2 * 1.5 = 3; once the core is
  // removed, the buff gives no more.
  ASSERT_EQ(calls.size(), 2u);
  EXPECT_EQ(calls[0].ext.Size, 2);
  EXPECT_EQ(calls[1].ext.Size, 3);
  EXPECT_EQ(calls[1].ext.CacheData.CacheAttackVal, 70) << "whatever the fog gives hurts by this";
}

}  // namespace
}  // namespace game
