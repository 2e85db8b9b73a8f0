/*
 * Checks how much health the hurt and heal effects take or give, and what a hit sets off besides:
 * life steal, statistics, kill notices and broken weak points. Attributes are set to round numbers
 * so that each expected value can be worked out by hand. lossOf measures the health lost during an
 * attack, and addHurtBox supplies the box that a hit refers to through GetSkillExt. Several tests
 * remove the attacker first, because damage must then rely on values saved earlier.
 */
#include "engine/scene/event.h"
#include "entities/buffs/buff_factory.h"
#include "entities/colliders/colliders_manager.h"
#include "framework/tables/rows/buff_type.h"
#include "profile/player.h"
#include "skills/skills_fight.h"

namespace game {
namespace {

using testing::ElementsAre;
using enum EntityAttributeMap;

class HurtEffectsTest : public SkillsFight {
 protected:
  void set(BaseActor& actor, std::initializer_list<std::pair<EntityAttributeMap, float>> values) {
    for (const auto& [id, value] : values) actor.data.attributes[id].ChangeBaseValue(value);
  }
  // The result isn't limited to the health the actor had, since health may fall below 0.
  int lossOf(BaseActor& actor, const std::function<void()>& attack) {
    const int before = actor.data.CurHp;
    attack();
    return before - actor.data.CurHp;
  }
  // Adds a hurt box to the actor.
  ColliderId addHurtBox(BaseActor& actor, const BaseColliderUnit& unit) {
    actor.ActorColliderHub.CreateHurtCollider(unit);
    return actor.ActorColliderHub.HurtColliders().back();
  }
};

// Each case names only what differs from an attack of 100 without critical hits, against a monster
// without defence.
TEST_F(HurtEffectsTest, DamageFollowsTheFormula) {
  begin(R"({"id": 1, "type": "Hurt", "args": ["1"]}, {"id": 2, "type": "Hurt", "args": ["1.5"]},
           {"id": 3, "type": "Hurt", "args": ["0.0029"]}, {"id": 4, "type": "Hurt", "args": ["1e9"]})",
        R"({"id": 1, "type": "Wound", "stackable": true, "maxStacks": 9})");
  struct Case {
    const char* what;
    int damage;
    int effect = 1;
    std::vector<std::pair<EntityAttributeMap, float>> hero = {}, monster = {};
    SkillEffectExpansionStruct ext = {};
    int times = 1;
  };
  // The factors multiply. For example, the bonuses give 100 * 1.5 * 1.1 = 165, the reductions 100
  // * 0.5 * 0.5 = 25, and the row with its originating skill 100 * 1.5 * 2 = 300. The small row
  // gives 0.29, which is raised to 1 for each hit, so three hits cost 3 and not 1.
  const Case cases[] = {
      {"the attack", 100},
      {"defence reduces it", 80, 1, {}, {{Defense, 20}}},
      {"by at most 90 percent", 10, 1, {}, {{Defense, 95}}},
      {"the row multiplies", 150, 2},
      {"so does the originating skill", 300, 2, {}, {}, {.AttackEnhance = 2}},
      {"a critical hit", 250, 1, {{CritRatio, 100}, {CritDamage, 250}}},
      {"which may be forbidden", 100, 1, {{CritRatio, 100}}, {}, {.ForbidCrit = true}},
      {"bonuses of the attacker",
       165,
       1,
       {{DamageEnhance, 50}, {FireEnhance, 10}},
       {},
       {.ElementType = ResElementType::Fire}},
      {"only for the matching element", 150, 1, {{DamageEnhance, 50}, {FireEnhance, 10}}},
      {"reductions of the target", 25, 1, {}, {{HurtReduce, 50}, {PhysicsReduce, 50}}},
      {"wounds", 300, 1, {}, {}, {.AppliedOnWound = true}},
      {"truncated, and at least 1", 1, 3},
      {"the minimum applies to each hit", 3, 3, {}, {}, {}, 3},
      {"clamped to the largest int", std::numeric_limits<int>::max(), 4, {}, {}, {}, 3},
  };
  for (const Case& c : cases) {
    // The monster is new in each case, but the hero is shared. Every hero attribute that a case
    // changes must therefore be set back below, or it would leak into the next case.
    BaseActor& monster = enemy(mob);
    // All cases carry the four stacks, but only the one with AppliedOnWound is affected by them.
    for (int i = 0; i < 4; ++i) give(monster, 1);
    set(hero(), {{Attack, 100}, {CritRatio, 0}, {CritDamage, 150}, {DamageEnhance, 0}, {FireEnhance, 0}});
    for (const auto& [id, value] : c.hero) set(hero(), {{id, value}});
    for (const auto& [id, value] : c.monster) set(monster, {{id, value}});
    // The largest int as health lets even the clamped damage be measured in full, ending at
    // exactly 0.
    monster.data.CurHp = 0x7fffffff;
    const int loss = lossOf(monster, [&] {
      if (c.times == 1)
        SkillEffect::Event(&hero(), &monster, c.effect, c.ext);
      else
        SkillEffect::MultiEvent(&hero(), &monster, c.effect, c.ext, c.times);
    });
    EXPECT_EQ(loss, c.damage) << c.what;
  }
}

TEST_F(HurtEffectsTest, AMissingAttackerUsesItsCachedStats) {
  begin(R"({"id": 1, "type": "Hurt", "args": ["2"]})");
  BaseActor& monster = enemy(mob);
  SkillEffectExpansionStruct ext;
  // With no source, the formula takes its numbers from here: 50 * 2 for the row, * 1.5 for the
  // certain critical hit, * 1.1 for the enhancement, which makes 165.
  ext.CacheData = {
      .CacheAttackVal = 50, .CacheCritRatioVal = 100, .CacheCritDamageVal = 150, .CacheDamageEnhanceVal = 10};
  EXPECT_EQ(lossOf(monster, [&] { SkillEffect::Event(nullptr, &monster, 1, ext); }), 165);
}

TEST_F(HurtEffectsTest, AHitRewardsThePlayerAndKillsOnce) {
  begin(R"({"id": 10001, "type": "Hurt", "args": ["1.5"]})", R"({"id": 1, "type": "FireCore"})");
  std::vector<std::string> notifications;
  game->buffs.of[ResBuffType::FireCore] = {
      .make = [&] { return std::make_shared<ListeningCore>(CoreBuffType::Fire, notifications); }};
  give(hero(), 1);
  set(hero(), {{Attack, 100}, {LifeSteal, 10}, {CritRatio, 0}});
  hero().data.CurHp = 50;
  BaseActor& monster = enemy(mob);
  set(monster, {{Defense, 20}});
  monster.data.CurHp = 100;
  // Halves the damage of hits on this box: 80 after defence, * 1.5 for the row, * 0.5 for the box
  // is 60.
  const BaseColliderUnit armoured{.hurtRatio = 0.5f};
  const SkillEffectExpansionStruct ext = SkillEffect::GetSkillExt(addHurtBox(monster, armoured), 1);

  std::vector<int> hp;
  for (int i = 0; i < 3; ++i) {
    SkillEffect::Event(&hero(), &monster, 10001, ext);
    hp.push_back(monster.data.CurHp);
  }
  // The second hit kills and leaves health at -20. The third finds a dead target and changes
  // nothing, so there is one kill notice and no further reward.
  EXPECT_THAT(hp, ElementsAre(40, -20, -20));
  EXPECT_THAT(notifications, ElementsAre("kill"));
  // Two effective hits of 60 at 10 percent life steal return 6 each: 50 + 12.
  EXPECT_EQ(hero().data.CurHp, 62);
  // Also the sum of the two effective hits; the hit on the dead monster isn't recorded.
  EXPECT_THAT(game->player.Statics.SkillHurtRecord(), ElementsAre(std::pair("剑客普攻", 120)));

  SkillEffect::Event(&enemy(mob), &hero(), 10001);  // Monsters get no life steal and no statistics.
  EXPECT_LE(hero().data.CurHp, 0);
  EXPECT_EQ(game->player.Statics.SkillHurtRecord().size(), 1);
}

// Damage to a weak point adds up. A hit of 60 isn't enough, so the smaller hit of 50 that follows
// can only break it because both count together.
TEST_F(HurtEffectsTest, EnoughDamageBreaksAWeakPoint) {
  begin(R"({"id": 1, "type": "Hurt", "args": ["0.6"]}, {"id": 2, "type": "Hurt", "args": ["0.5"]})");
  set(hero(), {{Attack, 100}, {CritRatio, 0}});
  BaseActor& monster = enemy(mob);
  const BaseColliderUnit weak{.hurtBoxType = HurtBoxType::Weak, .weakBreakageConfig = {.singleBreakHpRate = 0.1f}};
  const ColliderId hurtBox = addHurtBox(monster, weak);
  SkillEffect::Event(&hero(), &monster, 1, SkillEffect::GetSkillExt(hurtBox, 1));
  EXPECT_FALSE(game->colliders.get(hurtBox)->IsBreaked());
  SkillEffect::Event(&hero(), &monster, 2, SkillEffect::GetSkillExt(hurtBox, 1));
  EXPECT_TRUE(game->colliders.get(hurtBox)->IsBreaked());
}

TEST_F(HurtEffectsTest, TheDamageOfABreakEffectBreaksNothingAndKillsOnlyOnce) {
  begin(R"({"id": 1, "type": "Hurt", "args": ["1"]})", R"({"id": 1, "type": "WaterCore"})");
  std::vector<std::string> heard;
  BuffFactory::Instance().add({{ResBuffType::WaterCore, {.make = [&] {
                                  return std::make_shared<ListeningCore>(CoreBuffType::Water, heard);
                                }}}});
  give(hero(), 1);
  set(hero(), {{Attack, 100}, {CritRatio, 0}});
  // A broken point fires effect 1, the same hurt as the attack itself. If that damage counted
  // towards the next break, up to three breaks could follow from one hit.
  const BaseColliderUnit weak{
      .hurtBoxType = HurtBoxType::Weak,
      .weakBreakageConfig = {
          .maxBreakageCount = 3, .singleBreakHpRate = 0.1f, .breakedSkillConfigList = {{1, {1}}}}};
  const auto hpAfterBreak = [&](int hp) {
    BaseActor& monster = enemy(mob);
    monster.data.CurHp = hp;
    SkillEffect::Event(&hero(), &monster, 1, SkillEffect::GetSkillExt(addHurtBox(monster, weak), 1));
    return monster.data.CurHp;
  };
  // One break effect and the attack itself, 100 each.
  EXPECT_EQ(hpAfterBreak(1000), 800);
  EXPECT_EQ(heard.size(), 0);
  // With the target already dead the attack's own 100 is dropped, otherwise health would be -100.
  EXPECT_EQ(hpAfterBreak(100), 0);  // The break effect kills before the attack's own damage.
  EXPECT_THAT(heard, ElementsAre("kill"));
}

TEST_F(HurtEffectsTest, AHitWhoseBreakEffectKillsWithFixedDamageStillCounts) {
  begin(R"({"id": 1, "type": "Hurt", "args": ["1"]}, {"id": 2, "type": "DirectHurt", "args": ["5000"]})",
        R"({"id": 1, "type": "WaterCore"})");
  std::vector<std::string> heard;
  BuffFactory::Instance().add({{ResBuffType::WaterCore, {.make = [&] {
                                  return std::make_shared<ListeningCore>(CoreBuffType::Water, heard);
                                }}}});
  give(hero(), 1);
  set(hero(), {{Attack, 100}, {CritRatio, 0}, {LifeSteal, 25}});
  hero().data.CurHp = 10;
  // Here the break fires effect 2, whose 5000 kills the monster before the attack's own damage is
  // applied.
  const BaseColliderUnit weak{
      .hurtBoxType = HurtBoxType::Weak,
      .weakBreakageConfig = {
          .maxBreakageCount = 3, .singleBreakHpRate = 0.1f, .breakedSkillConfigList = {{1, {2}}}}};
  BaseActor& monster = enemy(mob);
  SkillEffect::Event(&hero(), &monster, 1, SkillEffect::GetSkillExt(addHurtBox(monster, weak), 1));
  EXPECT_THAT(heard, ElementsAre("kill"));
  // Life steal is still paid for the attack's own 100: 25 percent of it is 25, added to 10.
  EXPECT_EQ(hero().data.CurHp, 35);
}

TEST_F(HurtEffectsTest, DamageOverTimeKeepsItsStrengthWhenItsSourceIsGone) {
  begin(R"({"id": 1, "type": "Hurt", "args": ["0.5"]})",
        R"({"id": 1, "type": "BuffIntervalTrigger", "args": ["1", "0", "1"]})", 0.25);
  BaseActor &giver = enemy(mob), &victim = enemy(rock, {3, 0});
  // Kept because the giver is looked up again after it has been removed, when the reference can no
  // longer be relied on.
  const int giverUid = giver.data.Uid;
  give(victim, 1, &giver);
  EXPECT_EQ(lossOf(victim, [&] { pass(1); }), 50);
  giver.reactions.KillSelf();
  pass(2);
  // Stops the test if the giver still exists, as the next line would then prove nothing about a
  // missing source.
  ASSERT_FALSE(actors().GetActorByUid(giverUid));
  EXPECT_EQ(lossOf(victim, [&] { pass(1); }), 50);
}

TEST_F(HurtEffectsTest, ABuffWhoseSourceIsGoneStillActsInItsName) {
  // Buffs 1 to 3 end after the giver is gone. They pass on buff 4 or hurt around the giver's last position.
  for (const int buff : {1, 2, 3}) {
    begin(
        R"({"id": 1, "type": "Buff", "args": ["4"]}, {"id": 2, "type": "RangeBuff", "args": ["0", "2", "0", "4"]},
             {"id": 3, "type": "RangeHurt", "args": ["0", "2", "0", "0", "0.25"]},
             {"id": 4, "type": "Hurt", "args": ["0.25"]})",
        R"({"id": 1, "type": "BuffEndTrigger", "lifetime": 4, "args": ["1"]},
             {"id": 2, "type": "BuffEndTrigger", "lifetime": 4, "args": ["2"]},
             {"id": 3, "type": "BuffEndTrigger", "lifetime": 4, "args": ["3"]},
             {"id": 4, "type": "BuffIntervalTrigger", "args": ["99", "1", "4"]})",
        0.25);
    set(hero(), {{Defense, 0}});
    // The hero stands 12 away from where the giver starts but only 1 from where it dies. With an
    // area of 2, buffs 2 and 3 reach the hero only from the last position.
    hero().RePos({6, 0, 0});
    BaseActor& giver = enemy(mob, {-6, 0});
    const int giverUid = giver.data.Uid;
    give(hero(), buff, &giver);
    pass(1);
    giver.RePos({5, 0, 0});
    giver.reactions.KillSelf();
    // 3.5 seconds have passed by then, so the buff with its lifetime of 4 ends within the second
    // measured below.
    pass(2.5);
    ASSERT_FALSE(actors().GetActorByUid(giverUid));
    // 25 is a quarter of an attack of 100, taken once. Buff 4 has an interval of 99 seconds, so it
    // can't strike a second time in this span.
    EXPECT_EQ(lossOf(hero(), [&] { pass(1); }), 25) << buff;
  }
}

TEST_F(HurtEffectsTest, AnAreaHurtsEachOpponentInItOnce) {
  begin(R"({"id": 1, "type": "RangeHurt", "args": ["0", "3.9", "0", "0", "0.5"]},
           {"id": 2, "type": "RangeHurt", "args": ["1", "1", "5", "0", "0.5"]},
           {"id": 3, "type": "RangeDirectHurt", "args": ["0", "3", "0", "0", "7.9"]},
           {"id": 4, "type": "RangeDirectHurt", "args": ["0", "3", "0", "0", "0.5"]})");
  set(hero(), {{Attack, 100}, {CritRatio, 0}});
  // At 2.9, 2.9 and 3.5 from the hero. The last tells a size of 3.9 from the 3 that is really
  // used.
  BaseActor* const monsters[] = {&enemy(mob, {2.9f, 0}), &enemy(mob, {0, 2.9f}), &enemy(mob, {3.5f, 0})};
  pass(1);
  const auto losses = [&](int effect) {
    std::vector<int> all;
    for (BaseActor* monster : monsters) monster->data.CurHp = 1000;
    // Three times, yet the losses below are those of a single hit: an area effect isn't multiplied
    // by the count.
    SkillEffect::MultiEvent(&hero(), nullptr, effect, SkillEffect::NoneExt, 3);
    for (BaseActor* monster : monsters) all.push_back(1000 - monster->data.CurHp);
    return all;
  };
  EXPECT_THAT(losses(1), ElementsAre(50, 50, 0));  // The size is truncated to an integer.
  // A strip along +z, so only the enemy at (0, 2.9) is in it.
  EXPECT_THAT(losses(2), ElementsAre(0, 50, 0));
  EXPECT_THAT(losses(3), ElementsAre(7, 7, 0));
  // A fixed amount of 0.5 is truncated to 0 here and is not raised to 1, unlike the amount of a
  // DirectHurt.
  EXPECT_THAT(losses(4), ElementsAre(0, 0, 0));
  // The hero stands in the middle of its own areas and is spared.
  EXPECT_EQ(hero().data.CurHp, 100);

  SkillEffect::Event(&hero(), nullptr, 1);
  EXPECT_TRUE(log.contains("Undefined Type [3]"));
}

TEST_F(HurtEffectsTest, AFixedAmountNeedsNoAttacker) {
  begin(R"({"id": 1, "type": "DirectHurt", "args": ["7.5"]}, {"id": 2, "type": "DirectHurt", "args": ["0.1"]})");
  BaseActor& monster = enemy(mob);
  set(monster, {{Defense, 500}});
  EXPECT_EQ(lossOf(monster, [&] { SkillEffect::Event(nullptr, &monster, 1); }), 7);
  // The amount is multiplied before it is truncated: 3 * 7.5 = 22.5 gives 22, where truncating
  // each hit would give 21.
  EXPECT_EQ(lossOf(monster, [&] { SkillEffect::MultiEvent(nullptr, &monster, 1, SkillEffect::NoneExt, 3); }), 22);
  EXPECT_EQ(lossOf(monster, [&] { SkillEffect::Event(nullptr, &monster, 2); }), 1);
}

TEST_F(HurtEffectsTest, HealsAreFlatOrAPercentageOfMaxHP) {
  begin(R"({"id": 1, "type": "Heal", "args": ["1", "10"]}, {"id": 2, "type": "Heal", "args": ["0", "0.3"]},
           {"id": 3, "type": "Heal", "args": ["0", "40"]}, {"id": 4, "type": "ThunderBallDeath"})");
  set(hero(), {{MaxHP, 250}});
  // Returns the health gained from a given starting value, so that every check is independent of
  // the one before.
  const auto gain = [&](int effect, int from, int times = 1) {
    hero().data.CurHp = from;
    SkillEffect::MultiEvent(nullptr, &hero(), effect, SkillEffect::NoneExt, times);
    return hero().data.CurHp - from;
  };
  // A first argument of 1 means a percentage: 10 percent of 250 is 25. With 0 the second argument
  // is the amount itself.
  EXPECT_EQ(gain(1, 100), 25);
  // An amount of 0.3 is raised to 1.
  EXPECT_EQ(gain(2, 100), 1);
  EXPECT_EQ(gain(3, 100, 3), 120);
  // Only 10 are missing to the maximum of 250, so the rest of the 40 is lost.
  EXPECT_EQ(gain(3, 240), 10);
  EXPECT_EQ(gain(3, 0), 0);  // A dead actor can't be healed.

  set(hero(), {{MaxHP, 1000}});
  EXPECT_EQ(gain(4, 100), 20);
  // This heal gives 20 but doesn't lift health above 300 of the 1000, so from 290 only 10 are left
  // and from 300 nothing.
  EXPECT_EQ(gain(4, 290), 10);
  EXPECT_EQ(gain(4, 300), 0);
}

}  // namespace
}  // namespace game
