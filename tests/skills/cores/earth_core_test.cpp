/*
 * Tests how a core turns its owner into a giant whose walking sets off quakes. A test uses the
 * core, moves the hero or lets time pass, and then reads the recorded effect calls, the hero's
 * scale and his attack. A quake shows in the record only through the monsters it hits, so one must
 * be in reach before a missing quake proves anything.
 */
#include "skills/earth/earth_core.h"

#include "framework/event_system.h"
#include "skills/cores/core_fight.h"

namespace game {
namespace {

class EarthCoreTest : public CoreFight {
 protected:
  static constexpr int quake = ElementConst::EarthquakeID, debuff = 2;

  // The giant lasts 2 seconds, is half as large again and has 20% less attack. Its quakes have the radius 6.
  EarthCore& beginGiant(float distance = 2, float aftershocks = 0) {
    return beginWith<EarthCore>(
        "EarthCore", {0, 2, 0, 1, distance, 0, 6, 0, 3, 20, -25, aftershocks, 50, 1, 1},
        R"({"id": 2, "type": "EarthQuakeDebuff", "args": ["4", "1", "0", "-50"], "lifetime": 1})");
  }

  void walkTo(float x) {
    hero().RePos({x, 0, 0});
    frame();
  }
  float scale() { return hero().EntityGO->transform.scale.y; }
  float attack() { return hero().data.valueOf(EntityAttributeMap::Attack); }

  std::vector<float> quakePlaces() const {
    std::vector<float> places;
    for (const Call& call : callsOf(quake)) places.push_back(call.ext.SkillSourcePos.x);
    return places;
  }
};

TEST_F(EarthCoreTest, QuakesLandAlongThePathAndTheRestCarriesOver) {
  EarthCore& core = beginGiant();
  addMonsters({{4, 2}, {4, -6}});  // The second is exactly the radius away from the first quake.
  core.OnUse();
  // Five units at one quake per 2 units give quakes at 2 and 4 with 1 left over. At 5.9 the rest
  // is 1.9, and at 6.1 it passes 2, which puts a quake at 6.
  walkTo(5);
  EXPECT_THAT(quakePlaces(), testing::Pointwise(testing::FloatNear(0.01f), {4.0f, 2.0f}));
  walkTo(5.9f);
  EXPECT_EQ(quakePlaces().size(), 2u);
  walkTo(6.1f);
  ASSERT_EQ(quakePlaces().size(), 3u);
  EXPECT_NEAR(quakePlaces().back(), 6, 0.01);

  EXPECT_EQ(calls[0].id, ElementConst::HeavyBuffID);
  EXPECT_EQ(calls[1].id, ElementConst::EarthquakeDebuffID);
  EXPECT_EQ(calls[2].source, hero().data.Uid);
  EXPECT_EQ(calls[3].id, ElementConst::EarthHitBack);
  EXPECT_EQ(calls[3].source, -1);
}

TEST_F(EarthCoreTest, ADistanceOfZeroGivesNoQuakes) {
  EarthCore& core = beginGiant(0);
  addMonsters({{14, 2}});
  core.OnUse();
  // The monster is 5.4 units from here, inside the radius of 6, so a quake at the end of this walk
  // would be recorded.
  walkTo(9);
  EXPECT_THAT(calls, testing::IsEmpty());
}

TEST_F(EarthCoreTest, BeingPlacedFarAwayIsNotWalking) {
  EarthCore& core = beginGiant();
  addMonsters({{14, 2}});
  core.OnUse();
  walkTo(15);
  // If the jump of 15 had left its rest of 1, these 1.5 units would make 2.5 and set off a quake
  // at 16.
  walkTo(16.5f);
  EXPECT_THAT(calls, testing::IsEmpty());
}

TEST_F(EarthCoreTest, AftershocksOutlastTheGiantButNotTheLevel) {
  EarthCore& core = beginGiant(2, 2);
  addMonsters({{2, 2}});
  core.OnUse();
  pass(1.8);
  walkTo(2.5f);
  pass(1);
  EXPECT_THAT(timesOf(quake), areAbout({1.8, 2.3, 2.5}));
  EXPECT_THAT(quakePlaces(), testing::Each(testing::FloatNear(2, 0.01f)));

  core.OnUse();
  // These 2.5 units give one quake, the fourth call. Its two aftershocks are still due when the
  // level is cleared and must not hit the new monster.
  walkTo(5);
  actors().ClearExceptPlayer();
  EXPECT_FALSE(core.OnHuge());
  addMonsters({{2, 2}});
  pass(1);
  EXPECT_EQ(callsOf(quake).size(), 4u);
}

TEST_F(EarthCoreTest, TheGiantGrowsIsProlongedByARepeatAndShrinks) {
  EarthCore& core = beginGiant();
  grantRepeats(1);
  core.OnUse();
  pass(0.1);
  EXPECT_THAT(scale(), testing::AllOf(testing::Gt(1.05f), testing::Lt(1.45f)));
  EXPECT_FLOAT_EQ(attack(), 8);
  // By now 2.9 s have passed, more than the 2 s of one giant; the repeat has stretched the state
  // to about 3 s.
  pass(2.8);
  EXPECT_TRUE(hero().BuffManager.isOnHuge());
  EXPECT_FLOAT_EQ(scale(), 1.5f);
  pass(0.2);
  EXPECT_FALSE(core.OnHuge());
  EXPECT_FLOAT_EQ(attack(), 10);
  EXPECT_THAT(scale(), testing::AllOf(testing::Gt(1.05f), testing::Lt(1.45f)));
  pass(0.3);
  EXPECT_FLOAT_EQ(scale(), 1);
}

TEST_F(EarthCoreTest, AGiantRollsForNoRepeatsAndOwedRepeatsMakeNoGiant) {
  EarthCore& core = beginGiant();
  core.OnUse();
  pass(1.5);
  grantRepeats(1);
  // Renewed at 1.5 s, the state ends at 3.5 s, between the checks at 3.4 s and 3.6 s. A repeat
  // would have lengthened it.
  core.OnUse();
  pass(1.9);
  EXPECT_TRUE(core.OnHuge());
  pass(0.2);
  EXPECT_FALSE(core.OnHuge());

  core.ApplyArgumentsChange(0, &EarthCore::Arguments::RepeatInterval,
                            2);  // The repeat is due after the giant state has ended.
  core.OnUse();
  pass(3.5);
  EXPECT_FALSE(core.OnHuge());
}

TEST_F(EarthCoreTest, AStageChangeEndsTheGiantAtOnceAndIsHarmlessOnceTheHeroIsGone) {
  EarthCore& core = beginGiant();
  core.OnUse();
  pass(0.1);
  game->events.PostEvent(EventType::STAGE_CHANGE);
  EXPECT_FLOAT_EQ(scale(), 1);
  pass(0.5);
  EXPECT_FLOAT_EQ(scale(), 1);
  EXPECT_FLOAT_EQ(attack(), 10);

  actors().Reset();
  hero().SetSize(2);
  game->events.PostEvent(EventType::STAGE_CHANGE);
  EXPECT_FLOAT_EQ(scale(), 2);
}

TEST_F(EarthCoreTest, WhoeverIsNoGiantHasNothingTakenBack) {
  EarthCore& core = beginGiant();
  core.OnUse();
  pass(2.1);  // The owner is shrinking.
  for (int level = 0; level < 2; ++level) {
    actors().ClearExceptPlayer();
    game->events.PostEvent(EventType::STAGE_CHANGE);
    EXPECT_FLOAT_EQ(scale(), 1);
  }
  hero().BuffManager.RemoveBuff(coreBuff, 0);
  // The log would hold this if the attack change, already taken back when the giant ended, were
  // taken back again.
  EXPECT_FALSE(log.contains("remove modified before add"));
}

TEST_F(EarthCoreTest, TheDebuffLastsAsLongAsTheCoreSaysOrElseAsItsRow) {
  beginGiant();
  BaseActor& monster = actor(addMonsters({{4, 0}})[0]);
  // The core's arguments say 3 s and the row says 1 s; the core wins while the hero has it.
  EXPECT_EQ(give(monster, debuff)->lifetime, 3);
  EXPECT_FLOAT_EQ(monster.data.MoveSpeed(), 1.5f);
  hero().BuffManager.Reset();
  EXPECT_EQ(give(monster, debuff)->lifetime, 1);
}

}  // namespace
}  // namespace game
