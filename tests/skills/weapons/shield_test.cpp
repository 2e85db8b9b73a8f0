/*
 * Exercises two cores: ShieldNut, which hits nearby monsters when a roll ends and throws shards
 * that jump away and explode, and ShieldNutAttack, whose strikes stock extra shards for that
 * burst. The tests call the cores' callbacks directly, let game time pass, then read the recorded
 * effects, the icon counts and the hero's attributes. arm() has to come first because it starts
 * the fight, and monsters have to stand in place before the roll ends.
 */
#include "skills/weapons/weapons_fight.h"

namespace game {
namespace {

class ShieldTest : public WeaponsFight {
 protected:
  static constexpr int shield = 1, attack = 2, jumpsSlot = 8, infect = ElementConst::ParasiticBuffID;

  // The burst has the radius 2. Its one shard jumps 4 units, once, and explodes with the radius 1.
  void arm(std::string_view shardEffect = R"({"lifeTimeS": 0.3})") {
    // The file has to exist before beginWith() starts the game. An empty text writes no file,
    // which leaves the effect missing.
    if (!shardEffect.empty())
      content.writeFile(fmt::format("builtin/SO/EffectSOs/{}.json", WeaponVFXConst::NutShardVFX), shardEffect);
    beginWith(R"(
      {"id": 1, "type": "ShieldNut", "args": ["0","0","1","0","4","0","2","10","1","1","30","0.2","1"]},
      {"id": 2, "type": "ShieldNutAttack", "args": ["0","2","0","0","0","0","0","70","5","1","3","4","0.2","1"]})");
    give(hero(), shield);
  }

  void strike(BaseActor& target, int number = 1) { cores().OnNormalAttackHit(number, &target, {}); }
  float wood() { return hero().data.valueOf(EntityAttributeMap::WaterEnhance); }

  // Returns a monster that has spawned and stands exactly there.
  BaseActor& standing(float x, float z) {
    BaseActor& monster = enemy(rock, {x, z});
    // Each call costs 0.6 s of game time, so place the monsters before starting anything that
    // expires.
    pass(0.6);
    monster.RePos({x, 0, z});
    return monster;
  }
  std::vector<const BaseEntity*> hitBy(int id) const {
    std::vector<const BaseEntity*> targets;
    // A target appears once per recorded call, in call order, so a monster that was hit twice is
    // listed twice.
    for (const Call& call : callsOf(id)) targets.push_back(call.target);
    return targets;
  }
  std::vector<const BaseEntity*> exploded() const { return hitBy(WeaponConst::NutShardBoom); }
};

TEST_F(ShieldTest, StockedNutsJoinTheNextBurst) {
  arm();
  give(hero(), attack);
  BaseActor& near = standing(2, 0);
  // Stands 0.01 units outside the burst's radius of 2 and must not be hit.
  standing(-2.01f, 0);
  const std::vector<const BaseEntity*> around = {&standing(4, 0), &standing(0, 4), &standing(-4, 0),
                                                 &standing(0, -4)};
  // Numbers 3 and 0 run the same effect, 10011. The fourth strike leaves the stock at its limit of
  // 3.
  for (const int number : {1, 2, 3, 0}) strike(near, number);
  EXPECT_THAT(ids(), testing::ElementsAre(infect, 10009, infect, 10010, infect, 10011, infect, 10011));
  // While the hero has the shield, a strike uses the shield's 10 percent: 1 + 10 / 100. The
  // attack's own 70 counts without it.
  EXPECT_FLOAT_EQ(calls.back().ext.AttackEnhance, 1.1f);

  calls.clear();
  cores().OnRollingActionEnd();
  EXPECT_THAT(ids(), testing::ElementsAre(infect, WeaponConst::NutShieldHit, ElementConst::NutStiff));
  EXPECT_THAT(hitBy(WeaponConst::NutShieldHit), testing::ElementsAre(&near));
  EXPECT_THAT(icons, testing::ElementsAre(1, 2, 3, 3, 0));
  // The shield's one shard and the three stocked ones go in four directions, 4 units each. A jump
  // lasts as long as the effect, 0.3 s, so nothing explodes by 0.25 s and all four have by 0.35 s.
  pass(0.25);
  EXPECT_THAT(exploded(), testing::IsEmpty());
  pass(0.1);
  EXPECT_THAT(exploded(), testing::UnorderedElementsAreArray(around));
  EXPECT_FLOAT_EQ(calls.back().ext.AttackEnhance, 1.3f);
}

TEST_F(ShieldTest, AShardExplodesAfterEachJumpUntilItReachesTheBorder) {
  arm();
  // The border is at x = 9. Jumps of 4 units land at 4 and 8, within reach of the monsters at 4.5
  // and 8, while a third would land outside at 12.
  makeRoom({18, 18});
  // 1 + 9 allows ten jumps. At 0.3 s each they take 3 s, so after 4 s it is the border that has
  // stopped the shard, not the clock.
  upgrade(CoreBuffType::ShieldNut, jumpsSlot, 9);
  upgrade(CoreBuffType::ShieldNut, jumpsSlot + 1, 50);
  standing(2, 0);
  const BaseActor &first = standing(4.5f, 0), &last = standing(8, 0);
  cores().OnRollingActionEnd();
  pass(4);
  EXPECT_THAT(exploded(), testing::ElementsAre(&first, &last));
}

TEST_F(ShieldTest, AShardWithoutJumpsNeverExplodes) {
  arm();
  // 1 - 1 leaves no jumps.
  upgrade(CoreBuffType::ShieldNut, jumpsSlot, -1);
  standing(2, 0);
  standing(4, 0);
  cores().OnRollingActionEnd();
  pass(1);
  EXPECT_THAT(exploded(), testing::IsEmpty());
}

TEST_F(ShieldTest, ARepeatOnlyThrowsShardsAndABurstWithoutShardsGrantsNone) {
  arm();
  bonus(duplicateSlot, 100);
  standing(2, 0);
  standing(4, 0);
  // Takes away the only shard, 1 - 1 = 0, for the first roll.
  bonus(&CoreArguments::ExtraNum, -1);
  cores().OnRollingActionEnd();
  // The shard is restored before time passes, so a repeat that is still to come must not throw one
  // on behalf of the empty burst.
  bonus(&CoreArguments::ExtraNum, 1);
  pass(1);
  EXPECT_THAT(exploded(), testing::IsEmpty());
  cores().OnRollingActionEnd();
  pass(1);
  // One shard comes from the burst and one from its repeat. The hits below number one per roll,
  // because a repeat does not hit again.
  EXPECT_EQ(exploded().size(), 2u);
  EXPECT_EQ(callsOf(WeaponConst::NutShieldHit).size(), 2u);
}

TEST_F(ShieldTest, TheStockAndTheWoodBonusExpireSeparately) {
  arm();
  give(hero(), attack);
  BaseActor& target = standing(2, 0);
  strike(target);
  pass(1);
  strike(target);
  // The second strike, at 1 s, renews both timers. The bonus of 2 x 5 lasts 2 s and is still whole
  // at 2.9 s but gone at 3.1 s; the stock lasts 4 s, so its icon drops to 0 between 4.9 s and 5.1
  // s.
  pass(1.9);
  EXPECT_EQ(wood(), 10);
  pass(0.2);
  EXPECT_EQ(wood(), 0);
  pass(1.8);
  EXPECT_THAT(icons, testing::ElementsAre(1, 2));
  pass(0.2);
  EXPECT_THAT(icons, testing::ElementsAre(1, 2, 0));
}

TEST_F(ShieldTest, ShardsEndWithTheLevelAndWithTheCore) {
  arm();
  standing(2, 0);
  standing(4, 0);
  cores().OnRollingActionEnd();
  // The shard is in the air for 0.3 s, so both this call and RemoveBuff() below catch it before it
  // can explode.
  cores().endAttacks();
  pass(1);
  cores().OnRollingActionEnd();
  cores().RemoveBuff(shield, 0);
  pass(1);
  EXPECT_THAT(exploded(), testing::IsEmpty());
}

TEST_F(ShieldTest, TheAttackOutlivesTheShieldAndLeavesNothingBehind) {
  arm();
  give(hero(), attack);
  BaseActor& target = standing(2, 0);
  strike(target);
  cores().RemoveBuff(shield, 0);
  strike(target);
  // Without the shield, the attack's own 70 percent applies. The strike still adds 5 to the bonus
  // but stocks nothing, so the icons never show a 2.
  EXPECT_FLOAT_EQ(calls.back().ext.AttackEnhance, 1.7f);
  EXPECT_EQ(wood(), 10);

  cores().RemoveBuff(attack, 0);
  calls.clear();
  strike(target);
  cores().OnRollingActionHit(&target, {});
  cores().OnRollingActionEnd();
  EXPECT_THAT(calls, testing::IsEmpty());
  EXPECT_EQ(wood(), 0);
  EXPECT_THAT(icons, testing::ElementsAre(1, 0));
}

class ShardEffectTest : public ShieldTest, public testing::WithParamInterface<const char*> {};

TEST_P(ShardEffectTest, AJumpTakesHalfASecondIfTheEffectIsMissingOrHasNoLifetime) {
  arm(GetParam());
  standing(2, 0);
  standing(4, 0);
  cores().OnRollingActionEnd();
  // The fallback of 0.5 s must fall between 0.45 s and 0.55 s. The 0.3 s of arm()'s default effect
  // would already fail the first check.
  pass(0.45);
  EXPECT_THAT(exploded(), testing::IsEmpty());
  pass(0.1);
  EXPECT_EQ(exploded().size(), 1u);
}

INSTANTIATE_TEST_SUITE_P(BadContent, ShardEffectTest, testing::Values("", "{}", R"({"areas": [{}]})"));

}  // namespace
}  // namespace game
