/*
 * Exercises the SwordBlast core, which fires blasts on normal attacks, and the SwordBlastDash
 * core, which reacts to rolling through a target and borrows the sword's blasts. The constructor
 * starts the fight, and each test then gives the cores, triggers their callbacks and compares the
 * recorded calls. The expected numbers follow from the arguments in the constructor plus the
 * bonuses and upgrades that a test adds.
 */
#include "skills/weapons/weapons_fight.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::FloatNear;
using testing::IsEmpty;
using testing::Pointwise;

class SwordTest : public WeaponsFight {
 protected:
  static constexpr int sword = 1, dash = 2, advancedSlot = 8, shootTypeSlot = 9;
  static constexpr int basic = WeaponConst::SwordBlastBasic, electrify = ElementConst::ElectrificationBuffID;

  SwordTest() {
    beginWith(R"(
      {"id": 1, "type": "SwordBlast", "args": ["0","2","1","0","0","10","5","20","0","0","0.2","1.5"]},
      {"id": 2, "type": "SwordBlastDash", "args": ["0","4","0","0","0","0","0","70","5","2.1","0.2","1"]})");
  }

  // Returns the angles in the order of firing, which the tests rely on to tell volleys and pairs
  // apart.
  std::vector<float> angles(int id = basic) const {
    std::vector<float> all;
    for (const Call& call : callsOf(id)) all.push_back(call.ext.OffsetAngle);
    return all;
  }
  float crit() { return hero().data.valueOf(EntityAttributeMap::CritRatio); }
  void rollThrough(BaseActor& target) { cores().OnRollingActionHit(&target, SkillEffect::NoneExt); }
};

TEST_F(SwordTest, BlastsFanOutOrFlySideBySide) {
  // The number of blasts is 1 + extra. Type 0 fans them out: two are 20 degrees apart and three
  // are 16. Type 1 keeps them parallel across 2.5 units, so four are 2.5 / 3 = 0.833 apart. Type 2
  // fires a lone blast, but none when there would be three. An extra of -2 also leaves none.
  const struct {
    float extra, shootType;
    std::vector<float> angles, offsets;
  } cases[] = {{0, 0, {0}, {0}},
               {2, 0, {-16, 0, 16}, {0, 0, 0}},
               {1, 0, {-10, 10}, {0, 0}},
               {3, 1, {0, 0, 0, 0}, {-1.25f, -0.4167f, 0.4167f, 1.25f}},
               {0, 2, {0}, {0}},
               {2, 2, {}, {}},
               {-2, 0, {}, {}}};
  give(hero(), sword);
  for (const auto& each : cases) {
    calls.clear();
    bonus(&CoreArguments::ExtraNum, each.extra);
    upgrade(CoreBuffType::Sword, shootTypeSlot, each.shootType);
    cores().OnNormalAttack(1);
    // Offsets come from every call and angles only from the basic blast, so a call of another
    // effect would make the lengths differ.
    std::vector<float> offsets;
    for (const Call& call : calls) offsets.push_back(call.ext.OffsetPos.x);
    EXPECT_THAT(angles(), Pointwise(FloatNear(0.001f), each.angles));
    EXPECT_THAT(offsets, Pointwise(FloatNear(0.001f), each.offsets));
    // Changes add up, so the opposite amounts restore the slots for the next case.
    bonus(&CoreArguments::ExtraNum, -each.extra);
    upgrade(CoreBuffType::Sword, shootTypeSlot, -each.shootType);
  }
}

TEST_F(SwordTest, OnlyThePlayerGetsTheRunsBonusesExceptForDuration) {
  using A = CoreArguments;
  // These bonuses belong to the run, while the upgrades below go to each actor's own core.
  for (const Slot slot : {&A::Duration, &A::Speed, &A::Size, &A::Damage}) bonus(slot, 50);
  bonus(&A::ExtraNum, 2);
  bonus(duplicateSlot, 100);
  BaseActor& monster = enemy(mob, {5, 0});
  pass(0.6);
  for (BaseActor* actor : {&hero(), &monster}) {
    give(*actor, sword);
    actor->BuffManager.ApplyCoreBuffChange(CoreBuffType::Sword, 0, advancedSlot, 1);
    actor->BuffManager.ApplyCoreBuffChange(CoreBuffType::Sword, 0, &A::Damage, 25);
    actor->BuffManager.OnNormalAttack(2);
  }
  pass(1);
  // The hero's volley of three is repeated once for the 100 percent. The monster gets neither the
  // extra blasts nor the repeat.
  EXPECT_THAT(angles(WeaponConst::SwordBlastAdvanced), ElementsAre(-16, 0, 16, -16, 0, 16));
  ASSERT_THAT(angles(WeaponConst::EnemySwordBlast), ElementsAre(0));
  EXPECT_EQ(monster.BuffManager.projectSwordBlastNums(), 1);

  const auto valuesOf = [&](int id) {
    const SkillEffectExpansionStruct ext = callsOf(id).front().ext;
    return std::vector{ext.Duration, ext.Speed, ext.Size, ext.AttackEnhance, ext.TransformValue};
  };
  // The hero's values are 2 x 1.5 = 3 for duration, 10 x 1.5 = 15 for speed, 5 + 50 = 55 for size,
  // and 20 + 25 + 50 = 95 percent for damage, hence 1.95. The monster shares the duration, but
  // keeps speed 10 and size 5 and has 20 + 25 = 45 percent.
  EXPECT_THAT(valuesOf(WeaponConst::SwordBlastAdvanced),
              Pointwise(FloatNear(0.001f), std::vector<float>{3, 15, 55, 1.95f, 1.5f}));
  EXPECT_THAT(valuesOf(WeaponConst::EnemySwordBlast),
              Pointwise(FloatNear(0.001f), std::vector<float>{3, 10, 5, 1.45f, 1.5f}));
}

TEST_F(SwordTest, RepeatsComeOneByOneAndEndWithTheLevel) {
  give(hero(), sword);
  // Three repeats follow the first blast. Two of them have come by 0.45 s, so one is still due
  // when the level ends and must be dropped.
  bonus(duplicateSlot, 300);
  cores().OnNormalAttack(1);
  pass(0.15);
  EXPECT_EQ(calls.size(), 1u);
  pass(0.3);
  EXPECT_EQ(calls.size(), 3u);
  cores().endAttacks();
  pass(1);
  EXPECT_EQ(calls.size(), 3u);
}

TEST_F(SwordTest, ARollFiresMirroredPairsAndBuildsCriticalChanceForAWhile) {
  give(hero(), sword);
  give(hero(), dash);
  BaseActor& target = enemy(mob);
  const float before = crit();
  rollThrough(target);
  EXPECT_THAT(ids(), ElementsAre(basic, basic, electrify, WeaponConst::SwordDashDamage));
  // The sword's 20 percent applies while the hero has it. The dash's own 70 percent is for a hero
  // without the sword.
  EXPECT_FLOAT_EQ(calls.back().ext.AttackEnhance, 1.2f);
  for (int i = 0; i < 3; ++i) rollThrough(target);
  // The two blasts of a pair fly in opposite directions, 180 degrees apart, and successive rolls
  // alternate between 30 and -30 degrees.
  EXPECT_THAT(angles(), ElementsAre(30, 210, -30, 150, 30, 210, -30, 150));
  // Each roll adds 5 up to three times, so the fourth leaves the bonus at 15. It lasts 4 s and
  // ends between the checks at 3.9 s and 4.1 s.
  pass(3.9);
  EXPECT_EQ(crit(), before + 15);
  pass(0.2);
  EXPECT_EQ(crit(), before);
  EXPECT_THAT(icons, ElementsAre(1, 2, 3, 3, 0));
}

TEST_F(SwordTest, TheDashFiresNoBlastsWithoutTheSwordAndFindsItLater) {
  give(hero(), dash);
  BaseActor& target = enemy(mob);
  rollThrough(target);
  EXPECT_THAT(ids(), ElementsAre(electrify, WeaponConst::SwordDashDamage));
  EXPECT_FLOAT_EQ(calls.back().ext.AttackEnhance, 1.7f);
  give(hero(), sword);
  rollThrough(target);
  // The roll that fired no blasts did not use up a side, so the first pair still starts at 30
  // degrees.
  EXPECT_THAT(angles(), ElementsAre(30, 210));
}

TEST_F(SwordTest, EndedCoresTakeBackTheirBonusAndDoNothing) {
  give(hero(), sword);
  give(hero(), dash);
  BaseActor& target = enemy(mob);
  const float before = crit();
  rollThrough(target);
  for (const int id : {sword, dash}) cores().RemoveBuff(id, 0);
  // Drops the calls of the first roll, so that whatever is recorded from here on comes from a
  // removed core.
  calls.clear();
  rollThrough(target);
  cores().OnNormalAttack(1);
  cores().OnNormalAttackHit(1, &target, SkillEffect::NoneExt);
  EXPECT_THAT(calls, IsEmpty());
  EXPECT_EQ(crit(), before);
  EXPECT_THAT(icons, ElementsAre(1, 0));
}

}  // namespace
}  // namespace game
