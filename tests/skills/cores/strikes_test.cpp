// The rules of the frenzy, the meteors, the stars, the thunder field and the spikes.
#include <fstream>
#include <set>

#include "engine/engine.h"
#include "entities/debug/jv_gizmos.h"
#include "framework/event_system.h"
#include "skills/cores/strikes_fight.h"

namespace game {
namespace {

using testing::DoubleNear;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

// --- frenzy ---

class FrenzyTest : public StrikesFight {
 protected:
  // The slots that matter, counted from 0: 1 is the duration of 6 seconds, 3 the cooldown of 10, 8
  // the attack speed bonus of 40 percent and 9 the move speed bonus of 20 percent.
  FrenzyTest() { beginWith("FrenzyCore", {0, 6, 0, 10, 0, 0, 0, 0, 40, 20}); }

  // Speeds of 1 and 5 rise to 1 * 1.4 and 5 * 1.2 = 6. Exactly one visual effect must run with
  // them and none without.
  void expectFrenzy(bool isOn) {
    EXPECT_FLOAT_EQ(hero().data.AttackSpeed(), isOn ? 1.4f : 1);
    EXPECT_FLOAT_EQ(hero().data.MoveSpeed(), isOn ? 6 : 5);
    EXPECT_THAT(playing(ElementVFXConst::FrenzyVFX), SizeIs(isOn ? 1 : 0));
  }
};

TEST_F(FrenzyTest, SpeedsUpUntilStrictlyAfterItsEndAndNeverRepeats) {
  std::vector<int> icons;
  const engine::Registration heard = game->events.AddListener(
      EventType::BuffIcon, [&](EventArguments args) { icons.push_back(args[3].number()); });
  // 6 seconds / 1.2 = 5 seconds of frenzy.
  game->misc.Common.ApplyArgumentsChange(1, &CoreArguments::Duration, 20);  // The bonus divides.
  game->misc.Common.ApplyArgumentsChange(1, 11, 100);
  EXPECT_FALSE(core().IsDraggable());
  core().OnDirUse({1, 0, 0});
  EXPECT_FLOAT_EQ(core().GetCurrentCD(), 10);  // from before its own haste
  // With 64 frames a second, 5 seconds end exactly on frame 320, where the frenzy still holds.
  // Only the frame after it ends the frenzy.
  pass(5);
  expectFrenzy(true);
  frame();
  expectFrenzy(false);
  // One icon event for the start and one for the end, so nothing started it again.
  EXPECT_THAT(icons, ElementsAre(1, 0));
}

TEST_F(FrenzyTest, AUseDuringItOnlyMovesTheEnd) {
  // A cooldown of 10 / 2.5 = 4 seconds lets the second use at 4.5 count. The end moves from 6 to
  // 4.5 + 6 = 10.5 seconds, and the bonuses must not stack.
  change(&CoreArguments::CoolDown, 150);
  core().OnUse();
  pass(4.5);
  core().OnUse();
  pass(6);
  expectFrenzy(true);
  frame();
  expectFrenzy(false);
}

TEST_F(FrenzyTest, OutlastsItsLevelButNotItsCore) {
  core().OnUse();
  clearLevel();
  expectFrenzy(true);
  // Beyond both the end at 6 seconds and the cooldown of 10, so that the core can be used again.
  pass(10.1);
  expectFrenzy(false);
  core().OnUse();
  expectFrenzy(true);
  // No frame runs between the removal and the check, so the removal itself must take the bonuses
  // and the visual effect away.
  hero().BuffManager.RemoveBuff(coreRow, 0);
  expectFrenzy(false);
}

// --- meteors ---

class MeteorTest : public StrikesFight {
 protected:
  // Slot 2 is the number of meteors, 5 the second of aiming before the fall, 6 the size, 8 the
  // kind, 9 the way a circle moves in a frame and 10 the range of 12.
  void beginMeteors(float count) { beginWith("FireCore", {0, 0, count, 9, 0, 1, 2, 0, 0, 0.3f, 12, 1, 1}); }
  // Tests change or remove this file before the fight begins, since expectLandingAfter starts the
  // fight itself.
  std::string fallFile() const {
    return effectsFolder() / (ElementVFXConst::MeteorFallSmallVFX + std::string(".json"));
  }
  std::vector<const engine::Object*> circles() { return playing(ElementVFXConst::MeteorAimVFX); }

  // The meteor lands after 1 second of aiming plus the fall, give or take 2.5 frames. No circle or
  // falling meteor may be left over afterwards.
  void expectLandingAfter(double fall) {
    beginMeteors(1);
    standing({0, 4});
    core().OnUse();
    pass(3);
    EXPECT_THAT(of(ElementConst::MeteorID, &Call::time), ElementsAre(DoubleNear(1 + fall, 2.5 * step)));
    EXPECT_THAT(circles(), IsEmpty());
    EXPECT_THAT(playing(ElementVFXConst::MeteorFallSmallVFX), IsEmpty());
  }
};

TEST_F(MeteorTest, ExplodesWhenItsFallEnds) {
  std::ofstream(fallFile()) << R"({"lifeTimeS": 1.25})";
  expectLandingAfter(1.25);
}

// Without a lifetime in the file the fall would have no end, so the landing comes after a fixed
// 0.5 seconds.
TEST_F(MeteorTest, ExplodesThoughItsFallNeverEnds) {
  std::ofstream(fallFile()) << R"({"areas": [{"shape": "Circle"}]})";
  expectLandingAfter(0.5);
}

// The same 0.5 seconds apply if there is no effect to ask for its length.
TEST_F(MeteorTest, ExplodesThoughItsFallIsMissing) {
  std::filesystem::remove(fallFile());
  expectLandingAfter(0.5);
}

// Six meteors for three enemies make two rounds, each with three different targets.
TEST_F(MeteorTest, EveryEnemyGetsOneBeforeAnyGetsAnother) {
  beginMeteors(6);
  for (const float x : {-5.0f, 0.0f, 5.0f}) standing({x, 4});
  core().OnUse();
  pass(4);
  const std::vector<int> targets = of(ElementConst::MeteorID, &Call::target);
  ASSERT_THAT(targets, SizeIs(6));
  EXPECT_THAT(std::set(targets.begin(), targets.begin() + 3), SizeIs(3));
  EXPECT_THAT(std::set(targets.begin() + 3, targets.end()), SizeIs(3));
  const std::vector<double> times = of(ElementConst::MeteorID, &Call::time);
  // Six landings have five gaps of 0.4 seconds between them, 2 seconds in all.
  EXPECT_NEAR(times.back() - times.front(), 5 * 0.4, 1.5 * step);
}

TEST_F(MeteorTest, FollowsItsTargetStepByStepUntilItFalls) {
  beginMeteors(1);
  BaseActor& target = standing({0, 4});
  core().OnUse();
  frame();
  target.RePos({1, 0, 4});
  // The circle moves 0.3 a frame towards x = 1. The last step is only 0.1, so it stops at the
  // target and does not overshoot.
  for (const float x : {0.3f, 0.6f, 0.9f, 1.0f}) {
    frame();
    EXPECT_NEAR(circles().at(0)->transform.position.x, x, 1e-4);
  }
  pass(1);
  // The aiming second is over, so the meteor still falls at x = 1 and misses the target, now 2
  // units away.
  target.RePos({3, 0, 4});
  pass(1);
  EXPECT_THAT(calls, IsEmpty());
}

TEST_F(MeteorTest, ShowsDevelopersWhatItHasHit) {
  beginMeteors(1);
  standing({0, 4});
  core().OnUse();
  pass(2);
  const auto& blasts = game->engine.scene.find("Entry")->get<JVGizmos>()->circles();
  ASSERT_THAT(blasts, SizeIs(1));
  // The recorded centre is on the ground plane, so its second number is the world's z.
  EXPECT_EQ(blasts.front().ColliderStruct.center, engine::Vec2(0, 4));
}

// The enemy stands exactly at the range of 12. The first search includes the boundary and the
// later ones do not, so one meteor of three hits.
TEST_F(MeteorTest, OnlyTheFirstFindsAnEnemyOnTheBoundary) {
  beginMeteors(3);
  standing({0, 12});
  core().OnUse();
  pass(3);
  EXPECT_THAT(of(ElementConst::MeteorID, &Call::target), SizeIs(1));
}

TEST_F(MeteorTest, WithNobodyAroundTheFirstFallsAlongTheAim) {
  beginMeteors(3);
  core().OnDirUse({1, 0, 0});
  // Just before the aiming second ends, while all the circles can still be seen.
  pass(0.9);
  ASSERT_THAT(circles(), SizeIs(3));
  EXPECT_GT(circles()[0]->transform.position.x, 0);
  EXPECT_NEAR(circles()[0]->transform.position.z, 0, 1e-4);
  for (const engine::Object* circle : circles()) {
    // Spots without a target lie in the near half of the range, 12 / 2 = 6.
    EXPECT_LE(glm::length(circle->transform.position), 6);
    EXPECT_EQ(circle->transform.scale, engine::Vec3(2));
  }
}

TEST_F(MeteorTest, ARainKeepsItsKindButReadsTheDamageAtEachHit) {
  using namespace ElementConst;
  beginMeteors(1);
  standing({0, 4});
  // Slot 8 is raised for the cast alone. The big meteor must still fall after it is lowered,
  // whereas the damage bonus given after the cast must count.
  change(8, 1);
  core().OnUse();
  change(8, -1);
  change(&CoreArguments::Damage, 50);
  pass(1.2);
  EXPECT_THAT(playing(ElementVFXConst::MeteorFallBigVFX), SizeIs(1));
  pass(1);
  // The burn comes before the damage, and the big kind hits twice before it gives its own status.
  EXPECT_THAT(effectsRun(), ElementsAre(BurnBuffID, MeteorID, MeteorID, MeteorBuffID));
  EXPECT_EQ(calls.at(1).ext.AttackEnhance, 1.5f);
  EXPECT_EQ(calls.at(1).ext.ElementType, ResElementType::Fire);
  EXPECT_TRUE(calls.at(1).ext.AppliedOnWound);
}

// --- stars ---

using FallingStarsTest = StrikesFight;

// Slot 5 is the interval of 0.5 seconds and slot 7 the damage bonus of 50 percent. The later
// bonuses change neither the times nor the strength of 1 + 0.5. The enemy at 14 is beyond the
// range of 12 and gets no star.
TEST_F(FallingStarsTest, FallAtTheirTimesWithTheValuesOfTheCast) {
  beginWith("FStarCore", {0, 0, 4, 9, 0, 0.5, 2, 50, 1.9f, 12, 1, 1});
  standing({0, 4});
  standing({0, 14});
  core().OnUse();
  change(&CoreArguments::Damage, 100);
  change(&CoreArguments::Speed, 100);
  pass(3);
  EXPECT_THAT(of(ElementConst::FallingStarDamageID, &Call::time), ElementsAre(step, 0.5, 1, 1.5));
  EXPECT_EQ(calls.front().effect, ElementConst::BurnBuffID);
  EXPECT_EQ(calls.back().ext.AttackEnhance, 1.5f);
}

TEST_F(FallingStarsTest, ScatterAroundTheCentreAndCatchUpOneAFrame) {
  // With an interval of 0 all 20 stars are due at once, but each frame drops only one, so 20
  // frames are needed. Slot 8 lets them scatter up to 3 units.
  beginWith("FStarCore", {0, 0, 20, 9, 0, 0, 0.5, 0, 3, 12, 1, 1});
  const engine::Vec3 center = standing({0, 4}).position();
  core().OnUse();
  frames(20);
  std::vector<float> distances;
  for (const engine::Object* star : playing(ElementVFXConst::FStarCircleVFX))
    distances.push_back(glm::distance(star->transform.position, center));
  // The farthest star must be beyond 2 units, which shows that the scatter is really used.
  ASSERT_THAT(distances, SizeIs(20));
  EXPECT_THAT(std::ranges::max(distances), testing::AllOf(testing::Gt(2), testing::Le(3)));
}

// --- thunder field ---

class ThunderFieldTest : public StrikesFight {
 protected:
  // Slot 5 is the delay of 0.6 seconds, 6 the size of 2.5 and 9 the range of 12.
  ThunderFieldTest() { beginWith("TFieldCore", {0, 0, 0, 9, 0, 0.6f, 2.5, 0, 1, 12, 1, 1}); }
  std::vector<double> strikes() const { return of(ElementConst::ThunderFieldDamageID, &Call::time); }
  std::vector<const engine::Object*> circles() { return playing(ElementVFXConst::TFieldAttractCircleVFX); }
};

TEST_F(ThunderFieldTest, StrikesAfterItsDelayAndOnceMoreButNoThirdTime) {
  standing({0, 4});
  game->misc.Common.ApplyArgumentsChange(1, &CoreArguments::CoolDown, 25);
  core().OnUse();
  // A cooldown of 9 / 1.25.
  EXPECT_FLOAT_EQ(core().GetCurrentCD(), 7.2f);
  pass(5);
  // 0.6 seconds are 38.4 frames, so the first strike falls in frame 39. The one after it comes a
  // second later, and 5 seconds leave ample time for a third that must not come.
  EXPECT_THAT(strikes(), ElementsAre(39 * step, DoubleNear(39 * step + 1, step)));
  EXPECT_EQ(calls.front().effect, ElementConst::ElectrificationBuffID);
  EXPECT_EQ(calls.back().ext.ElementType, ResElementType::Thunder);
  EXPECT_THAT(circles(), IsEmpty());
}

TEST_F(ThunderFieldTest, TheSpotStaysButTheAttractionFollows) {
  BaseActor& marked = standing({0, 4});
  BaseActor& other = standing({0, 15});
  core().OnUse();
  // The two change places before the first strike: the marked enemy leaves the spot, and the other
  // comes within 1 unit of it and is hit instead.
  marked.RePos({8, 0, 4});
  other.RePos({1, 0, 4});
  pass(1);
  // Between the strikes the circle has to go along with the enemy that was hit, so the second
  // strike finds it far from the spot.
  other.RePos({-8, 0, 4});
  frame();
  EXPECT_EQ(circles().at(0)->transform.position, other.position());
  pass(1);
  EXPECT_THAT(of(ElementConst::ThunderFieldDamageID, &Call::target), ElementsAre(other.data.Uid, other.data.Uid));
}

TEST_F(ThunderFieldTest, NeighboursStrikeEachOther) {
  standing({0, 4});
  standing({2, 4});
  core().OnUse();
  pass(4);
  // The field hits both, 2 strikes. Each then draws a strike that hits both again, 4 more, and
  // those draw no others.
  EXPECT_THAT(strikes(), SizeIs(2 + 4));
}

TEST_F(ThunderFieldTest, TheCircleEndsWithItsEnemy) {
  BaseActor& marked = standing({0, 4});
  core().OnUse();
  // Shortly after the first strike at 0.6 seconds, while the attraction waits for the second.
  pass(0.7);
  EXPECT_THAT(circles(), SizeIs(1));
  marked.reactions.KillSelf();
  frames(2);
  EXPECT_THAT(circles(), IsEmpty());
}

TEST_F(ThunderFieldTest, AnAttractionStrikesThoughTheCoreHasEnded) {
  standing({0, 4});
  core().OnUse();
  pass(0.7);
  // The core is removed between the two strikes, and the second must still come.
  hero().BuffManager.RemoveBuff(coreRow, 0);
  pass(1);
  EXPECT_THAT(strikes(), SizeIs(2));
}

// The attraction is given directly to a monster while the hero has no core to strike with. It must
// remove itself without showing a hit.
TEST_F(ThunderFieldTest, AnAttractionWithoutTheCoreEndsHarmlessly) {
  hero().BuffManager.Reset();
  BaseActor& monster = standing({0, 4});
  give(monster, attractionRow);
  frames(2);
  EXPECT_EQ(monster.BuffManager.FindBuff(attractionRow), nullptr);
  EXPECT_THAT(playing(ElementVFXConst::TFieldHitVFX), IsEmpty());
}

// --- spikes ---

using EarthSpikeTest = StrikesFight;

TEST_F(EarthSpikeTest, BurstStrictlyAfterTheirTimesAndPushFromTheSpot) {
  using namespace ElementConst;
  // Slot 2 is the number of spikes, 5 the delay of the first and 9 the interval between them.
  beginWith("ESpikeCore", {0, 0, 3, 9, 0, 0.5, 2, 0, 12, 0.4f, 1, 1});
  const engine::Vec3 spot = standing({3, 4}).position();
  core().OnUse();
  pass(0.6);
  ASSERT_THAT(effectsRun(), ElementsAre(HeavyBuffID, EarthSpikeDamageID, SpikeHitBack));
  EXPECT_TRUE(calls[1].hasSource);
  // The push has no source and carries the position of the spot, so the monster is driven away
  // from there and not from the hero.
  EXPECT_FALSE(calls[2].hasSource);
  EXPECT_EQ(calls[2].ext.SkillSourcePos, spot);
  pass(3);
  // Due at 0.5, 0.9 and 1.3 seconds, or 32, 57.6 and 83.2 frames. Each bursts in the first frame
  // strictly later: 33, 58 and 84.
  EXPECT_THAT(of(EarthSpikeDamageID, &Call::time), ElementsAre(33 * step, 58 * step, 84 * step));
}

TEST_F(EarthSpikeTest, SpeedBonusesDelayTheFirstBurstWhileItsOwnSlotHastensTheRest) {
  beginWith("ESpikeCore", {0, 0, 2, 9, 0, 0.5, 2, 0, 12, 0.5, 1, 1});
  standing({3, 4});
  change(&CoreArguments::Speed, 100);
  change(9, 100);
  core().OnUse();
  pass(2);
  // The speed bonus doubles the first delay from 0.5 to 1, and slot 9 halves the interval from 0.5
  // to 0.25. Both times fall exactly on a frame, so each burst comes one frame later.
  EXPECT_THAT(of(ElementConst::EarthSpikeDamageID, &Call::time), ElementsAre(1 + step, 1.25 + step));
}

}  // namespace
}  // namespace game
