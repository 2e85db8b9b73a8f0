// Tests the authored monsters of the later chapters, and the crowned elites: their attacks can be dodged, and what
// they leave on the floor or give each other does what it shows.
#include <gmock/gmock.h>

#include "combat/flying/flying_object_manager.h"
#include "engine/core/log.h"
#include "entities/buffs/element_const.h"
#include "entities/skill_effect.h"
#include "framework/game_config.h"
#include "support/fight.h"

namespace game {
namespace {

class MonstersTest : public testing::Test, protected Fight {
 protected:
  static constexpr int oilgnat = 104, scuttler = 105, cloche = 106, potbelly = 107;
  static constexpr int crownedCanling = 201, crownedShearbeak = 203, crownedOilgnat = 204, crownedScuttler = 205;
  static constexpr int plentyOfHP = 100000;

  MonstersTest() {
    takeAuthoredContent();
    content.write("ResLevelAttribute", R"([{"actorId": 2, "level": 1, "atk": 100, "hp": 100000, "movespeed": 5,
                                            "attackspeed": 1}])");
    start(1.0 / 30);
    makeRoom({16, 20});
    hero();
    pass(3);  // The hero spawns.
  }

  // A monster without AI, whose first cooldowns are over.
  BaseActor& meetIdle(int id, engine::Vec2 position = {0, 0}) {
    game->config.IsOpenEnemyAI = false;
    BaseActor& monster = enemy(id, position);
    pass(6);
    return monster;
  }
  void dismiss(BaseActor& monster) {
    monster.DestroySelf();
    pass(5);  // Shots land, and coals go cold.
  }
  static void order(BaseActor& actor, int action) {
    actor.ActorInputModule.SendActionCmdEvent(CommandID::NormalAttack, {.actionID = action});
  }
  // Puts the hero back, and returns the damage that he takes in that time.
  int damageWithin(double seconds, engine::Vec3 place) {
    hero().RePos(place);
    const int before = hero().data.CurHp;
    pass(seconds);
    return before - hero().data.CurHp;
  }

  engine::LogRecorder log{engine::LogLevel::Error};
  void TearDown() override {
    for (const engine::LogRecorder::Line& line : log.lines()) ADD_FAILURE() << line.text;
  }
};

TEST_F(MonstersTest, EachComesAndHurtsAStandingHero) {
  for (const int id : {scuttler, crownedCanling, crownedShearbeak, crownedOilgnat, crownedScuttler}) {
    hero().RePos({-2, 0, -4});
    hero().data.CurHp = plentyOfHP;
    BaseActor& monster = enemy(id, {3, 5});
    for (const double end = now() + 20; now() < end && hero().data.CurHp == plentyOfHP;) frame();
    EXPECT_LT(hero().data.CurHp, plentyOfHP) << id;
    dismiss(monster);
  }
}

// The hero stands before the monster, and after `seconds` moves to `refuge`, or stays.
TEST_F(MonstersTest, AnAttackSparesAHeroWhoLeavesItsMarks) {
  constexpr int staticStatus = 14001;
  struct Case {
    int monster, action;
    double seconds;
    engine::Vec3 refuge;
  };
  for (const Case& c : {Case{scuttler, 105002, 1.6, {4, 0, 2.5f}},
                        {crownedCanling, 201003, 0.85, {5.9f, 0, 1.14f}},  // between two lanes
                        {crownedShearbeak, 203003, 0.6, {4, 0, 3.2f}},
                        {crownedOilgnat, 204003, 1.7, {7.4f, 0, 0}},  // the side that the three drops leave open
                        {crownedScuttler, 205003, 1.6, {-2.5f, 0, 0}}})
    for (const bool dodges : {false, true}) {
      SCOPED_TRACE(c.action);
      BaseActor& monster = meetIdle(c.monster);
      hero().RePos({4, 0, 0});
      hero().data.CurHp = plentyOfHP;
      frame();
      order(monster, c.action);
      pass(c.seconds);
      EXPECT_EQ(hero().data.CurHp, plentyOfHP);
      if (dodges) hero().RePos(c.refuge);
      pass(1.5);
      // The crowned scuttler aims at random, so it may miss one who stands.
      if (dodges || c.monster != crownedScuttler) {
        EXPECT_EQ(hero().data.CurHp == plentyOfHP, dodges);
      }
      EXPECT_FALSE(hero().BuffManager.FindBuff(staticStatus));  // A card could turn it into worse on him.
      dismiss(monster);
    }
}

TEST_F(MonstersTest, AClocheHealsTheOthersNearIt) {
  BaseActor& healer = meetIdle(cloche);
  BaseActor& near = meetIdle(potbelly, {2, 1});
  BaseActor& flying = meetIdle(oilgnat, {-2, 1});
  BaseActor& far = meetIdle(potbelly, {0, 7});
  hero().RePos({1, 0, -1});
  BaseActor* const all[] = {&near, &flying, &far, &hero()};
  for (BaseActor* actor : all) actor->data.CurHp = actor->data.MaxHP() / 2;
  order(healer, 106002);
  pass(2);
  const auto healed = [](const BaseActor& actor) {
    return 100 * (actor.data.CurHp - actor.data.MaxHP() / 2) / actor.data.MaxHP();
  };
  EXPECT_NEAR(healed(near), 5, 1);
  EXPECT_NEAR(healed(flying), 5, 2);
  EXPECT_EQ(healed(far), 0);
  EXPECT_EQ(healed(hero()), 0);
}

TEST_F(MonstersTest, TheThirdStackOfStaticStunsAPotbelly) {
  constexpr int stunned = 3001;
  BaseActor& stove = meetIdle(potbelly);
  for (const bool isThird : {false, false, true}) {
    SkillEffect::Event(&hero(), &stove, ElementConst::ElectrificationBuffID);
    frames(2);
    EXPECT_EQ(stove.BuffManager.FindBuff(stunned) != nullptr, isThird);
  }
}

TEST_F(MonstersTest, AnOilSlickSlowsWhoStandsInItAndDriesUp) {
  BaseActor& thrower = meetIdle(oilgnat);
  const float speed = hero().data.MoveSpeed();
  const engine::Vec3 place{4, 0, 0};
  hero().RePos(place);
  frame();
  order(thrower, 104002);
  pass(2.6);
  hero().RePos(place);
  pass(0.5);
  EXPECT_LT(hero().data.MoveSpeed(), 0.7f * speed);
  hero().RePos({4, 0, 3});
  pass(0.8);
  EXPECT_EQ(hero().data.MoveSpeed(), speed);
  pass(2.5);
  hero().RePos(place);
  pass(0.5);
  EXPECT_EQ(hero().data.MoveSpeed(), speed);
}

TEST_F(MonstersTest, ACoalGoesOnHurtingForThreeSecondsWhereItFell) {
  BaseActor& thrower = meetIdle(scuttler);
  const engine::Vec3 place{4, 0, 0}, aside{4, 0, 4};
  hero().RePos(place);
  frame();
  order(thrower, 105002);
  pass(2.3);  // It has landed.
  EXPECT_GT(damageWithin(1, place), 0);
  EXPECT_EQ(damageWithin(0.8, aside), 0);
  EXPECT_GT(damageWithin(0.8, place), 0);
  pass(1);
  EXPECT_EQ(damageWithin(1.5, place), 0);
}

TEST_F(MonstersTest, TheCrownedShearbeakThrowsThreeWaves) {
  BaseActor& heron = meetIdle(crownedShearbeak);
  hero().RePos({6, 0, 0});
  frame();
  order(heron, 203003);
  pass(0.5);
  EXPECT_EQ(heron.markers.state().warnings.size(), 3);
  pass(0.4);
  EXPECT_EQ(FlyingObjectManager::Instance().FOs().size(), 3);
}

}  // namespace
}  // namespace game
