/*
 * Runs a ThunderCore in staged fights and checks whom its chains hit, when, and with which effect
 * calls. beginChains equips the core, addMonsters places enemies as x and z pairs, and OnUse
 * starts the chains. The clock then moves by frame or pass before the recorded calls are compared.
 * The last two tests cut a running burst short and expect no further hits or links.
 */
#include "skills/thunder/thunder_core.h"

#include "presentation/effects/line_effect_manager.h"
#include "skills/cores/core_fight.h"

namespace game {
namespace {

class ThunderCoreTest : public CoreFight {
 protected:
  static constexpr int hit = ElementConst::LightningChainID;

  // The range is 10, the cooldown 8 seconds, and repeats come after 1 second.
  ThunderCore& beginChains(float chains, float hits, float mayReturn = 0, float bolt = 0) {
    return beginWith<ThunderCore>("ThunderCore", {0, 0, chains, 8, 10, 0, hits, 20, mayReturn, bolt, 1, 1});
  }

  bool isAnyLinkShown() {
    for (int id = 0; id < 100; ++id)
      if (game->manager.LineEffectManager->IsActive(id)) return true;
    return false;
  }
};

TEST_F(ThunderCoreTest, EachChainOfABurstHitsEveryEnemyOnceAndFades) {
  ThunderCore& core = beginChains(3, 4);
  const std::vector<int> uids = addMonsters({{3, 0}, {-3, 4}});
  core.OnUse();
  EXPECT_FLOAT_EQ(core.GetCurrentCD(), 8);
  pass(1.25);
  EXPECT_TRUE(isAnyLinkShown());
  pass(0.5);
  EXPECT_FALSE(isAnyLinkShown());

  // Four hits are allowed, but without returning each chain runs out of targets after two, so 3
  // chains make 6 hits, 0.2 seconds apart.
  EXPECT_THAT(timesOf(hit), areAbout({0, 0.2, 0.4, 0.6, 0.8, 1}));
  const std::vector<int> targets = targetsOf(hit);
  for (std::size_t i = 0; i + 1 < targets.size(); i += 2)
    EXPECT_THAT(uids, testing::UnorderedElementsAre(targets[i], targets[i + 1]));
  EXPECT_EQ(calls[0].id, ElementConst::ElectrificationBuffID);
  EXPECT_EQ(calls[1].ext.ElementType, ResElementType::Thunder);
  EXPECT_FLOAT_EQ(calls[1].ext.AttackEnhance, 1.2f);
  EXPECT_EQ(calls[2].id, ElementConst::LightningChainShake);
}

TEST_F(ThunderCoreTest, AChainThatMayReturnAlternatesAcrossTheCornerOfItsSquare) {
  ThunderCore& core = beginChains(1, 4, 1);
  // From (2, 0), the enemy at (11, 9) is 9 away on each axis, inside the square of 10 although
  // 12.7 away in a straight line. The one at (-9, 0) is 11 away on x, so it is out of reach.
  const std::vector<int> uids = addMonsters({{2, 0}, {11, 9}, {-9, 0}});
  core.OnUse();
  pass(2);
  EXPECT_THAT(targetsOf(hit), testing::ElementsAre(uids[0], uids[1], uids[0], uids[1]));
}

TEST_F(ThunderCoreTest, ATapPrefersANearEnemyAheadAndIsRefusedWithoutOneInRange) {
  ThunderCore& core = beginChains(0, 1);
  grantRepeats(1);
  addMonsters({{10.5f, 0}});
  core.OnUse();
  pass(1.5);
  EXPECT_EQ(core.GetCurrentCD(), 0);

  const std::vector<int> uids = addMonsters({{0, 4}, {0, -2}, {0, 7}});
  EXPECT_THAT(calls, testing::IsEmpty());
  // Facing +z puts the enemy at 4 ahead. The one at -2 is nearer but behind, and the one at 7 is
  // farther.
  hero().facing.turnTowards({0, 0, 1});
  core.OnUse();
  pass(3);
  EXPECT_THAT(targetsOf(hit), testing::ElementsAre(uids[0], testing::Ne(uids[2])));
  EXPECT_THAT(timesOf(hit), areAbout({0, 1}));
}

TEST_F(ThunderCoreTest, ACardChangesAChainThatIsUnderWay) {
  ThunderCore& core = beginChains(1, 2, 1, 1);
  addMonsters({{3, 0}, {-3, 0}});
  core.OnUse();
  frame();
  core.ApplyArgumentsChange(0, &ThunderCore::Arguments::ThunderBoltProb, 100);
  game->misc.Common.ApplyArgumentsChange(0, &CoreArguments::Size, 15);  // 2.3 hits are rounded up.
  pass(2);
  EXPECT_THAT(timesOf(hit), areAbout({0, 0.2, 0.4}));
  // The hit at 0 came before the card, so only the two later hits bring a bolt.
  EXPECT_THAT(timesOf(ElementConst::ThunderBoltID), areAbout({0.2, 0.4}));
}

TEST_F(ThunderCoreTest, NoChainReachesTheNextLevel) {
  ThunderCore& core = beginChains(3, 4, 1);
  grantRepeats(1);
  addMonsters({{3, 0}, {-3, 0}});
  core.OnUse();
  frame();
  ASSERT_TRUE(isAnyLinkShown());
  actors().ClearExceptPlayer();
  EXPECT_FALSE(isAnyLinkShown());
  addMonsters({{3, 0}, {-3, 0}});
  // Long enough for the rest of the burst and for the repeat after 1 second, neither of which may
  // hit the new enemies.
  pass(2);
  EXPECT_EQ(callsOf(hit).size(), 1u);
}

TEST_F(ThunderCoreTest, AHitMayEndTheCore) {
  ThunderCore& core = beginChains(3, 4);
  addMonsters({{3, 0}, {-3, 0}});
  afterCall = [this] { hero().reactions.RemoveBuff(coreBuff, 0); };
  core.OnUse();
  frame();
  EXPECT_FALSE(isAnyLinkShown());
  pass(1);
  EXPECT_EQ(callsOf(hit).size(), 1u);
}

}  // namespace
}  // namespace game
