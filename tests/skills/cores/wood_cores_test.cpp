/*
 * Checks two cores that send something at an enemy or along the aim: FlowerCore, limited by a
 * cooldown alone, and HauntArrowCore, which also spends charges. Each fixture equips its core with
 * fixed arguments. A test then uses the core, lets time pass and reads the target, direction and
 * values from the recorded calls.
 */
#include "skills/cores/core_fight.h"
#include "skills/wood/flower_core.h"
#include "skills/wood/haunt_arrow_core.h"

namespace game {
namespace {

class FlowerCoreTest : public CoreFight {
 protected:
  static constexpr int flower = ElementConst::FlowerSummonID;
  FlowerCore& beginFlowers(float count) {
    return beginWith<FlowerCore>("FlowerCore", {0, 3, count, 12, 0, 0, 10, 0, 1.5f, 0.5f, 10, 0.5f, 2});
  }
};

TEST_F(FlowerCoreTest, TheFirstFlowerGoesToTheEnemyOnTheAimWithAllTheCoresValues) {
  FlowerCore& core = beginFlowers(3);
  addMonsters({{4, 1}, {-3, 0}, {8, 0}});
  for (const int slot : {1, 8, 9}) core.ApplyArgumentsChange(0, slot, 100);
  core.OnDirUse({1, 0, 0});

  ASSERT_EQ(calls.size(), 3u);
  // The enemy at (4, 1) is chosen although (-3, 0) is nearer, being behind the aim, and (8, 0)
  // lies exactly on the aim but farther off.
  EXPECT_EQ(calls[0].ext.SkillTargetPos, engine::Vec3(4, 0, 1));
  EXPECT_NE(calls[1].ext.SkillTargetPos, calls[2].ext.SkillTargetPos);
  const SkillEffectExpansionStruct& last = calls[2].ext;
  // Flowers without an enemy of their own carry a direction of length 1 in SkillTargetPos, where
  // the first flower carries a position.
  EXPECT_FLOAT_EQ(glm::length(last.SkillTargetPos), 1);
  EXPECT_EQ(last.Duration, 1.5f);
  // 0.25 is not among the configured numbers, so it shows that the changes of 100 reached the
  // flower.
  EXPECT_EQ(last.Speed, 0.25f);
  EXPECT_EQ(last.Size, 10);
  EXPECT_EQ(last.TransformValue, 2);
  EXPECT_EQ(last.TransformValue1, 3);
}

TEST_F(FlowerCoreTest, WithoutAnEnemyInRangeItFollowsTheAimAndRepeatsFollowTheFacing) {
  FlowerCore& core = beginFlowers(1);
  addMonsters({{-10.1f, 0}});
  grantRepeats(2);
  core.OnDirUse({0, 0, 1});
  pass(2);
  ASSERT_THAT(timesOf(flower), areAbout({0, 0.5, 1}));
  EXPECT_NEAR(calls[0].ext.SkillTargetPos.z, 1, 1e-5);
  EXPECT_EQ(calls[1].ext.SkillTargetPos, hero().facing.GetActorHitDirect());
}

TEST_F(FlowerCoreTest, ACountBelowOneOnlyStartsTheCooldown) {
  FlowerCore& core = beginFlowers(-1);
  core.OnUse();
  EXPECT_THAT(calls, testing::IsEmpty());
  EXPECT_FLOAT_EQ(core.GetCurrentCD(), 12);
}

class HauntArrowCoreTest : public CoreFight {
 protected:
  HauntArrowCore& core = beginWith<HauntArrowCore>("HauntCore", {0, 4, 0, 2, 0, 12, 0, 0, 10, 0.3f, 2, 1});
};

TEST_F(HauntArrowCoreTest, ChargesComeBackOnePerCooldown) {
  EXPECT_EQ(core.GetCharge(), 1);
  frame();
  // Two charges are ready after the first frame, so the third use is refused.
  for (int i = 0; i < 3; ++i) core.OnUse();
  EXPECT_EQ(calls.size(), 2u);
  // Each round lasts 2 seconds, one cooldown. The charge is read at 0.1 and 1.9 seconds of a
  // round, so it may only rise at the boundary.
  for (const int expected : {0, 1, 2}) {
    pass(0.1);
    EXPECT_EQ(core.GetCharge(), expected);
    pass(1.8);
    EXPECT_EQ(core.GetCharge(), expected);
    pass(0.1);
  }
  EXPECT_EQ(core.GetCurrentCD(), 0);
}

TEST_F(HauntArrowCoreTest, AUseRestartsTheCooldownAndARepeatCostsNoCharge) {
  frame();
  grantRepeats(1);
  core.OnUse();
  pass(1);
  EXPECT_EQ(calls.size(), 2u);
  core.OnUse();
  // The third call proves that the repeat was free: had it cost a charge, both would be spent by
  // now.
  EXPECT_EQ(calls.size(), 3u);
  EXPECT_FLOAT_EQ(core.GetCurrentCD(), 2);
}

TEST_F(HauntArrowCoreTest, TheArrowIsFiredWithOrWithoutATarget) {
  addMonsters({{10.5f, 0}});
  EXPECT_FALSE(core.IsAutoUsable());
  core.OnUse();
  const std::vector<int> uids = addMonsters({{4.4f, 0.8f}, {2.5f, -1.6f}});  // 10 and 33 degrees off the aim
  EXPECT_TRUE(core.IsAutoUsable());
  core.OnDirUse({1, 0, 0});

  ASSERT_EQ(calls.size(), 2u);
  EXPECT_EQ(calls[0].ext.SkillTargetActorUid, 0);
  const SkillEffectExpansionStruct& aimed = calls[1].ext;
  EXPECT_EQ(aimed.SkillTargetActorUid, uids[0]);
  // The arrow keeps the direction of the aim. Turned towards the enemy 10 degrees off, x would be
  // about 0.98.
  EXPECT_NEAR(aimed.ActionExtendStruct.DirectDecisionResult.ForwardDirect.x, 1, 1e-5);
  EXPECT_TRUE(aimed.Transform);
  EXPECT_EQ(aimed.TransformValue, 2);
  EXPECT_EQ(aimed.Speed, 12);
  EXPECT_EQ(aimed.Duration, 4);
}

}  // namespace
}  // namespace game
