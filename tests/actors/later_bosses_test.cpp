// Tests the moves, weak points and phases of the bosses of chapters 3 to 6.
#include <gmock/gmock.h>

#include <algorithm>
#include <cmath>

#include "actors/boss_fight.h"
#include "combat/flying/flying_object.h"
#include "combat/flying/flying_object_manager.h"
#include "engine/core/math.h"
#include "framework/tables/rows/ai_tables.h"
#include "framework/tables/rows/objects/object_tables.h"
#include "framework/util/vector_utils.h"
#include "presentation/effects/effect_info.h"
#include "presentation/effects/effect_manager.h"
#include "presentation/effects/effect_node.h"

namespace game {
namespace {

// An AI group has the boss's own id in the first phase and the next numbers later, so groupOf()
// tells the phase: 540 becomes 541. Action ids are the boss's id times 1000 plus a number.
class LaterBossesTest : public BossFight {
 protected:
  static constexpr int stoker = 530, longshears = 540, motherCloche = 550, winder = 560;
  static constexpr int stun = 1101;

  static int groupOf(const BaseActor& boss) { return boss.ActorAIModule.state().CurResAIGroup->id; }
  void hurt(BaseActor& boss, int byPercent) { boss.data.CurHp -= boss.data.MaxHP() * byPercent / 100; }
};

TEST_F(LaterBossesTest, EachComesAndHurtsAStandingHero) {
  for (const int id : {stoker, longshears, motherCloche, winder}) {
    hero().RePos({-2, 0, -4});
    hero().data.CurHp = plentyOfHP;
    BaseActor& boss = meet(id, {3, 5});
    for (const double end = now() + 15; now() < end && hero().data.CurHp == plentyOfHP;) frame();
    EXPECT_LT(hero().data.CurHp, plentyOfHP) << id;
    dismiss(boss);
  }
}

// The hero stands to the right of the boss, and moves to `refuge` at the last moment of the wind-up, or stays.
TEST_F(LaterBossesTest, AnAttackIsMarkedLongEnoughAndSparesAHeroWhoLeavesTheMark) {
  struct Case {
    int boss, action;
    // Seconds from the order until the blow may land; the hero must still be unhurt 0.1 s earlier.
    double windUp;
    float distance;
    engine::Vec3 refuge;
    int phase = 0;  // the effect that begins the phase with this attack
  };
  for (const Case& c : {Case{stoker, 530002, 1, 2.5f, {2.5f, 0, 2.6f}},
                        {stoker, 530003, 1.05, 3, {3, 0, 1.05f}},
                        {longshears, 540002, 0.95, 3.5f, {3.5f, 0, 1.5f}},
                        {longshears, 540004, 1, 3.5f, {0, 0, 3.5f}},
                        {longshears, 540005, 0.9, 3.5f, {3.5f, 0, 1}},
                        {motherCloche, 550002, 1.05, 2.5f, {3.4f, 0, 0}},
                        {winder, 560002, 0.85, 2.5f, {-2.5f, 0, 0}},
                        {winder, 560005, 0.88, 4, {4, 0, 1.5f}},
                        {winder, 560007, 1.05, 2.8f, {4.6f, 0, 0}},
                        {winder, 560016, 1.05, 3, {2.1f, 0, 2.1f}, 56011}})
    for (const bool dodges : {false, true}) {
      SCOPED_TRACE(c.action);
      hero().RePos({c.distance, 0, 0});
      hero().data.CurHp = plentyOfHP;
      BaseActor& boss = meetIdle(c.boss);
      // The effect has to come before the order, since the attack belongs to the phase that it
      // begins.
      if (c.phase != 0) SkillEffect::Event(&hero(), &boss, c.phase);
      order(boss, c.action);
      // For 530002 with a windUp of 1, the hero must be unhurt at 0.9 s, then leaves or stays, and
      // the result is read at 1.65 s.
      pass(c.windUp - 0.1);
      EXPECT_EQ(hero().data.CurHp, plentyOfHP);
      if (dodges) hero().RePos(c.refuge);
      pass(0.75);
      EXPECT_EQ(hero().data.CurHp == plentyOfHP, dodges);
      dismiss(boss);
      pass(4);  // The Stoker's embers go out.
    }
}

// The hero leaves before the danger starts, so that nothing ends at him.
TEST_F(LaterBossesTest, WhatFliesOrChargesAlongALaneFindsItMarkedToItsEnd) {
  struct Case {
    int monster, attack;
    int charge = 0;  // the action that follows, if the monster itself is the danger
    int phase = 0;   // the effect that begins the phase with this attack
  };
  for (const Case& c : {Case{201, 201003},
                        {203, 203003},
                        {208, 208003, 208004},
                        {508, 508003, 508004},
                        {520, 520003},
                        {520, 520101, 520102},
                        {stoker, 530003},
                        {longshears, 540004},
                        {longshears, 540005},
                        {longshears, 540007, 0, 54007},
                        {winder, 560002},
                        {winder, 560005, 560006},
                        {winder, 560010, 0, 56007},
                        {winder, 560016, 0, 56011}}) {
    SCOPED_TRACE(c.attack);
    hero().RePos({4, 0, 0});
    BaseActor& monster = meetIdle(c.monster);
    if (c.phase != 0) SkillEffect::Event(&hero(), &monster, c.phase);
    order(monster, c.attack);
    pass(0.5);
    hero().RePos({-5, 0, -7});

    std::vector<engine::Vec3> dangers;
    bool isMarked = true;
    int seen = 0;
    constexpr double untilTheNextBlow = 2.8;  // of a chain
    // Each frame gathers the places of danger afresh and asks whether a mark lies there; the first
    // one without a mark ends the loop. The marks must therefore last until the danger has passed,
    // and not just through the wind-up.
    for (const double end = now() + untilTheNextBlow; now() < end && isMarked; frame()) {
      dangers.clear();
      // A charging monster is a danger only during its charge action, so 208 counts in 208004 but
      // not in 208003.
      if (c.charge != 0 && actionOf(monster) == c.charge) dangers.push_back(monster.position());
      for (const auto& shot : FlyingObjectManager::Instance().FOs())
        if (shot->IsInRunningState() && shot->data.res.funcType != ResBulletFuncType::Trace)  // It has no lane.
          dangers.push_back(VectorUtils::GetXZPlatVector(shot->position()));
      for (const engine::Vec3 place : dangers) {
        constexpr float wall = 6;
        // The room is 12 wide, so its walls are at x = -6 and 6. Places beyond them need no mark
        // and aren't counted.
        if (std::abs(place.x) >= wall) continue;
        ++seen;
        isMarked = isMarked && game->effects.hasAreaAt(place, true);
      }
    }
    EXPECT_TRUE(isMarked);
    // Without this, an attack that throws nothing would pass, as no danger would be found
    // unmarked.
    EXPECT_GT(seen, 10);
    dismiss(monster);
    pass(2);
  }
}

TEST_F(LaterBossesTest, AWeakPointTakesItsShareOfABlowAndEachBreakStuns) {
  struct Case {
    int boss;
    Side side;
    // `ratio` compares a blow on the weak point with a plain one, and `share` is the part of the
    // full HP that leads to one break. With a ratio below 1, as for motherCloche, the spot
    // protects its owner: blows there do half the damage.
    double ratio, share;
    std::vector<int> groupAfterBreak;  // one for each break
  };
  constexpr int anyUid = 1;
  hero().data.attributes[EntityAttributeMap::Attack].SetFlatModified(anyUid, -80);  // One blow breaks nothing.
  for (const Case& c : {Case{stoker, ahead, 1.5, 0.04, {530, 531, 531}},
                        {motherCloche, ahead, 0.5, 0.08, {551}},
                        {winder, behind, 1.5, 0.05, {560, 560, 560}}}) {
    SCOPED_TRACE(c.boss);
    hero().RePos({4, 0, 0});
    BaseActor& boss = meetIdle(c.boss);
    const int weak = chop(boss, c.side);
    int dealt = weak, breaks = 0;
    for (const int group : c.groupAfterBreak) {
      while (!boss.data.IsNormalAttackFobidden() && dealt < boss.data.MaxHP()) {
        EXPECT_EQ(chop(boss, c.side), weak);
        dealt += weak;
      }
      // `dealt` runs on over the breaks: with a share of 0.04 they are due at 4, 8 and 12 percent
      // of the full HP. A break falls somewhere within a blow, hence the tolerance of one blow.
      EXPECT_NEAR(dealt, c.share * ++breaks * boss.data.MaxHP(), weak);
      // The action after a break has the number 9 for these bosses, such as 530009 for 530.
      EXPECT_EQ(actionOf(boss), c.boss * 1000 + 9);
      EXPECT_EQ(groupOf(boss), group);
      // Must outlast the stun, or the next round would find normal attacks still forbidden and
      // skip its blows.
      pass(12);
    }
    const int plain = chop(boss, c.side);
    EXPECT_NEAR(weak, c.ratio * plain, 1) << "what is broken is no weak point";
    EXPECT_EQ(chop(boss, c.side == ahead ? behind : ahead), plain);
    dismiss(boss);
  }
}

TEST_F(LaterBossesTest, AWeakPointIsMarkedWhileABlowThereCounts) {
  struct Case {
    int boss;
    Side side;
    int mark;  // the buff that shows it
  };
  constexpr int anyUid = 1;
  hero().data.attributes[EntityAttributeMap::Attack].SetFlatModified(anyUid, -80);  // One blow breaks it once.
  for (const Case& c : {Case{520, behind, 52002}, {stoker, ahead, 53004}, {winder, behind, 56005}}) {
    SCOPED_TRACE(c.boss);
    hero().RePos({4, 0, 0});
    BaseActor& boss = meetIdle(c.boss);
    EXPECT_TRUE(boss.BuffManager.FindBuff(c.mark));
    while (!boss.data.IsNormalAttackFobidden() && !boss.IsDead()) chop(boss, c.side);
    // The mark goes with the break and must be back nine seconds later, since it promises that a
    // blow there counts for more.
    EXPECT_FALSE(boss.BuffManager.FindBuff(c.mark));
    pass(9);
    EXPECT_TRUE(boss.BuffManager.FindBuff(c.mark));
    dismiss(boss);
  }
}

TEST_F(LaterBossesTest, TheGlassOfMotherClocheCracksThreeTimesBeforeItBreaks) {
  constexpr int cracks[] = {55003, 55004, 55005}, anyUid = 1;
  hero().data.attributes[EntityAttributeMap::Attack].SetFlatModified(anyUid, -80);
  hero().RePos({4, 0, 0});
  BaseActor& boss = meetIdle(motherCloche);
  const auto shown = [&] {
    return std::ranges::count_if(cracks, [&](int crack) { return boss.BuffManager.FindBuff(crack) != nullptr; });
  };
  std::vector<std::ptrdiff_t> seen{shown()};
  while (!boss.data.IsNormalAttackFobidden() && !boss.IsDead()) {
    chop(boss, ahead);
    // Only changes are kept, so the number of blows between two cracks doesn't matter. The last 0
    // comes from the blow that breaks the glass, which is looked at before the loop ends.
    if (shown() != seen.back()) seen.push_back(shown());
  }
  EXPECT_THAT(seen, testing::ElementsAre(0, 1, 2, 3, 0));
}

TEST_F(LaterBossesTest, ARoarBeginsTheNextPhaseInItsTime) {
  struct Case {
    int boss;
    double after;
    int before, next;
  };
  for (const Case& c : {Case{stoker, 30, 530, 531},
                        {longshears, 20, 540, 541},
                        {motherCloche, 32, 550, 551},
                        {winder, 16, 560, 561}}) {
    SCOPED_TRACE(c.boss);
    BaseActor& boss = meet(c.boss, {3, 3});
    // The two checks enclose the change: the Stoker is still in group 530 at 29 s and in 531 at 41
    // s. The AI must be on for this, and meet() leaves it so.
    pass(c.after - 1);
    EXPECT_EQ(groupOf(boss), c.before);
    pass(12);
    EXPECT_EQ(groupOf(boss), c.next);
    if (c.boss == winder) {
      // The Winder has a third phase, which must have begun by 15 + 12 + 40 = 67 s.
      pass(40);
      EXPECT_EQ(groupOf(boss), 562);
    }
    dismiss(boss);
  }
}

TEST_F(LaterBossesTest, TheStokerRoarsOnceWhenHisSecondPhaseHasBegun) {
  // An effect id; the equal number in the test of the marks is the id of a buff.
  constexpr int secondPhase = 53004, roar = 530008;
  BaseActor& boss = meet(stoker, {3, 3});
  EXPECT_THAT(watch(boss, 10), testing::Not(testing::Contains(roar)));
  // Starts the phase by its effect, long before the 30 s at which it would come by itself.
  SkillEffect::Event(&hero(), &boss, secondPhase);
  EXPECT_THAT(watch(boss, 40), testing::Contains(roar).Times(1));
}

TEST_F(LaterBossesTest, TheStokerCannotBeHitBelowTheFloorAndComesUpAtTheHero) {
  hero().RePos({4, 0, 0});
  BaseActor& boss = meetIdle(stoker);
  // The weak point counts as shown if one of his effects bears this name and is visible; an id
  // without an effect node is passed over.
  const auto showsHisWeakPoint = [this, &boss] {
    return std::ranges::any_of(boss.EffectsList(), [this](int id) {
      const EffectNode* effect = game->effects.GetEffectNode(id);
      return effect && effect->info().name == "Fx_stoker_weak" && effect->isVisible();
    });
  };
  EXPECT_TRUE(showsHisWeakPoint());
  order(boss, 530004);
  // The dive is looked at three times: at 1.2 s he is hidden and can't be hit, at 2.2 s he is
  // beside the hero but hasn't hurt him, and at 3 s the blow has landed and the hiding is undone.
  pass(1.2);
  EXPECT_TRUE(boss.reactions.state().IsHideBody);
  EXPECT_FALSE(showsHisWeakPoint());
  EXPECT_GT(boss.data.StoicTimeMS, 0);
  pass(1);
  EXPECT_EQ(actionOf(boss), 530006);
  EXPECT_LT(glm::distance(boss.position(), hero().position()), 2);
  EXPECT_EQ(hero().data.CurHp, hero().data.MaxHP());
  pass(0.8);
  EXPECT_LT(hero().data.CurHp, hero().data.MaxHP());
  EXPECT_FALSE(boss.reactions.state().IsHideBody);
  EXPECT_TRUE(showsHisWeakPoint());
  EXPECT_EQ(boss.data.StoicTimeMS, 0);
}

TEST_F(LaterBossesTest, TheStokersShovelLeavesEmbersThatGoOut) {
  hero().RePos({2.5f, 0, 0});
  BaseActor& boss = meetIdle(stoker);
  order(boss, 530002);
  pass(0.9);
  hero().RePos({2.5f, 0, 2.6f});
  pass(1);
  // A call moves the hero and takes 0.7 s, so the order of the calls matters. The embers are tried
  // 1.9 s after the order, the place beside them at 2.6 s, and the first place again at 6.3 s,
  // when they must be out.
  const auto isBurnt = [&](engine::Vec3 position) {
    hero().data.CurHp = plentyOfHP;
    hero().RePos(position);
    pass(0.7);
    return hero().data.CurHp < plentyOfHP;
  };
  EXPECT_TRUE(isBurnt({2.3f, 0, 0}));
  EXPECT_FALSE(isBurnt({2.3f, 0, 1.8f}));
  pass(3);
  EXPECT_FALSE(isBurnt({2.3f, 0, 0}));
}

TEST_F(LaterBossesTest, BlowsThrowTheirBladeWaves) {
  struct Case {
    int boss, action;
    std::size_t waves;
  };
  for (const Case& c : {Case{longshears, 540004, 5}, {winder, 560002, 3}}) {
    hero().RePos({5, 0, 0});
    BaseActor& boss = meetIdle(c.boss);
    order(boss, c.action);
    pass(1.2);
    // Counts everything in the air, so the waves of the previous boss must be gone; dismiss()
    // gives them two seconds.
    EXPECT_EQ(FlyingObjectManager::Instance().FOs().size(), c.waves) << c.action;
    dismiss(boss);
  }
}

TEST_F(LaterBossesTest, MotherClocheHealsHerselfUnlessAStunStopsHer) {
  constexpr int heal = 550005;
  for (const bool isStunned : {false, true}) {
    BaseActor& boss = meetIdle(motherCloche);
    pass(7);  // The first cooldown of this move is longer.
    hurt(boss, 50);
    // Taken before the order, so that healing within the first second would show in the stunned
    // case too.
    const int before = boss.data.CurHp;
    order(boss, heal);
    pass(1);
    EXPECT_EQ(actionOf(boss), heal);
    if (isStunned) SkillEffect::Event(&hero(), &boss, stun);
    pass(2);
    EXPECT_EQ(boss.data.CurHp > before, !isStunned);
    dismiss(boss);
  }
}

TEST_F(LaterBossesTest, TheDewOfABubbleHelpsAHeroInDanger) {
  BaseActor& boss = meetIdle(motherCloche);
  hero().RePos({4, 0, 0});
  hero().data.CurHp = hero().data.MaxHP() / 10;
  order(boss, 550004);
  int last = hero().data.CurHp, healed = 0;
  for (const double end = now() + 14; now() < end; frame()) {
    // Adds up the gains alone, so that damage in other frames doesn't hide a healing.
    healed += std::max(hero().data.CurHp - last, 0);
    last = hero().data.CurHp;
  }
  constexpr int bubbles = 2;
  // One bubble gives a fiftieth of the hero's full HP: at 100000 HP, two give 2 * 100000 / 50 =
  // 4000.
  EXPECT_EQ(healed, bubbles * hero().data.MaxHP() / 50);
}

}  // namespace
}  // namespace game
