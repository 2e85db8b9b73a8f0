/*
 * Checks the five statuses one by one and then how they follow each other in the ring. The fixture
 * starts the game in its constructor, so slots can be changed right away, before the statuses that
 * use them are given. Tests of a single status compare damage or attributes over time; those of
 * the ring look at the stacks directly after the effects, with no time passing.
 */
#include "skills/elements/statuses.h"
#include "framework/tables/rows/buff_type.h"

#include "combat/summons/summon_manager.h"
#include "framework/game_manager.h"
#include "skills/elements/elements_fight.h"

namespace game {
namespace {

class StatusesTest : public ElementsFight {
 protected:
  StatusesTest() { beginWithDummies(); }

  // Each status reacts with the one before it, and burn with toxic at the end. The types below
  // have the same order, so one index fits both.
  static constexpr int ring[] = {burn, electrification, heavy, parasitic, toxic};
  static constexpr ResBuffType types[] = {ResBuffType::Burn, ResBuffType::Electrification, ResBuffType::Heavy,
                                          ResBuffType::Parasitic, ResBuffType::Toxic};
  static constexpr int elementGenerate = 10;

  static std::size_t pools() { return GameManager::Instance().SummonManager->Summons().size(); }
};

TEST_F(StatusesTest, BurnHurtsAtOnceAndThenAtItsIntervalHoweverOftenItIsRenewed) {
  setSlot(game->misc.Burn, 0, 3.5f);
  setSlot(game->misc.Burn, 2, 0.5f);
  // Even with certain critical hits the burn still does 50, so it can't be critical.
  hero().data.GetAttribute(EntityAttributeMap::CritRatio).ChangeBaseValue(100);
  BaseActor& target = foe();
  give(target, {burn});
  frame();
  EXPECT_EQ(takeDamage(target), 50);
  pass(5);
  EXPECT_EQ(takeDamage(target), 150);

  // Eleven renewals over 5.5 seconds give hits at about 0, 1, 2, 3, 4 and 5 seconds. A renewal
  // neither adds a hit nor restarts the interval.
  for (int i = 0; i < 11; ++i) {
    give(target, {burn});
    pass(0.5);
  }
  EXPECT_EQ(takeDamage(target), 6 * 50);
}

TEST_F(StatusesTest, ToxicHurtsForEachStackAtEveryApplicationAndKeepsItsSchedule) {
  setSlot(game->misc.Toxic, 2, 3.9f);
  BaseActor& target = foe();
  // Each application hurts at once for all stacks, and the fourth adds none, as three is the
  // limit.
  for (const int damage : {10, 20, 30, 30}) {
    give(target, {toxic});
    pass(0.2);
    EXPECT_EQ(takeDamage(target), damage);
  }
  // Brings the time to 1.1 seconds after the first application. The one hit of 30 shows that the
  // schedule still runs from there and not from the last application.
  pass(0.3);
  EXPECT_EQ(takeDamage(target), 30);
}

TEST_F(StatusesTest, ElectrificationGrowsWithItsStacksAndHeavyDoesNot) {
  BaseActor &charged = foe(), &slowed = foe({5, 0});
  // Each stack takes 8 more, up to three stacks, while the slowdown stays at 10 to 7 however often
  // heavy is given.
  for (const float resistance : {-8.0f, -16.0f, -24.0f, -24.0f}) {
    give(charged, {electrification});
    give(slowed, {heavy});
    EXPECT_EQ(charged.data.valueOf(EntityAttributeMap::ThunderReduce), resistance);
    EXPECT_FLOAT_EQ(slowed.data.MoveSpeed(), 7);
  }
  pass(6.1);
  EXPECT_EQ(charged.data.valueOf(EntityAttributeMap::ThunderReduce), 0);
  EXPECT_EQ(slowed.data.MoveSpeed(), 10);
}

TEST_F(StatusesTest, AParasitizedFoeHealsTheHeroEvenIfToxicKillsIt) {
  BaseActor& target = foe();
  frames(3);
  // With 1 health the foe dies of the toxic, and the hero has room for the healing of 1% of the
  // maximum.
  hero().data.CurHp = target.data.CurHp = 1;
  give(target, {parasitic, toxic});
  frames(3);
  EXPECT_EQ(hero().data.CurHp, 1 + hero().data.MaxHP() / 100);
}

TEST_F(StatusesTest, AStatusTransformsOnlyTheOneBeforeItInTheRing) {
  // The entry at an index is what comes of the status with that index in the ring when the next
  // one meets it.
  constexpr ResBuffType reactions[] = {ResBuffType::Superconduction, ResBuffType::Stone, ResBuffType::Growth,
                                       ResBuffType::PoisonSpirit, ResBuffType::Deflagration};
  for (std::size_t older = 0; older < 5; ++older)
    for (std::size_t newer = 0; newer < 5; ++newer) {
      SCOPED_TRACE(testing::Message() << newer << " on " << older);
      BaseActor& target = foe();
      // Pools of earlier pairs may still be there, so only an increase counts.
      const std::size_t poolsBefore = pools();
      give(target, {ring[older], ring[newer]});
      // The remainder closes the ring: toxic is 4 and burn is (4 + 1) % 5 = 0. All other pairs,
      // equal ones included, leave the older status in place.
      const bool reacts = newer == (older + 1) % 5;
      EXPECT_EQ(stacks(target, types[older]) == 0, reacts);
      EXPECT_GT(stacks(target, types[newer]), 0);
      // Growth can show as a new pool instead of a buff, so either sign will do.
      EXPECT_EQ(stacks(target, reactions[older]) > 0 || pools() > poolsBefore, reacts);
    }
}

TEST_F(StatusesTest, AUsedUpStatusReactsOnlyOnceAndTheHerosOwnNever) {
  BaseActor& target = foe();
  // The first electrification uses up the burn, so the second finds nothing to react with.
  give(target, {burn, electrification, electrification});
  EXPECT_EQ(stacks(target, ResBuffType::Superconduction), 1);

  give(hero(), {electrification, heavy});
  EXPECT_EQ(stacks(hero(), ResBuffType::Stone), 0);
}

TEST_F(StatusesTest, TheRingGeneratesEachStatusOnceAndStartsNoReaction) {
  // At 100 the generation is certain, so the whole ring is run through without chance.
  setSlot(game->misc.Common, elementGenerate, 100);
  BaseActor& target = foe();
  give(target, {electrification});
  // Burn is left out, as the electrification that was given turns it into Superconduction.
  for (const ResBuffType type : {types[1], types[2], types[3], types[4]}) EXPECT_EQ(stacks(target, type), 1);
  EXPECT_EQ(stacks(target, ResBuffType::Superconduction), 1) << "only the status that was given reacts";
  EXPECT_EQ(target.BuffManager.buffs().size(), 6u);
  // Heavy and parasitic are both there, yet no pool has grown: generated statuses don't react with
  // each other.
  EXPECT_EQ(pools(), 0u);
  EXPECT_FALSE(log.contains("leads back to itself"));
}

}  // namespace
}  // namespace game
