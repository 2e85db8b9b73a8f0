#include "profile/growth/heroes.h"

#include <gtest/gtest.h>

#include <map>

#include "actors/actor_manager.h"
#include "actors/actor_rating.h"
#include "framework/resources_manager.h"
#include "framework/tables/content.h"
#include "profile/growth/hero_attribute.h"
#include "profile/growth/rating.h"
#include "profile/player.h"
#include "profile/profile_fixture.h"
#include "support/test_game.h"

namespace game {
namespace {

using namespace HeroAttributeID;

TEST(HeroesTest, LevelUnlockedWeaponsAndEquippedWeaponAddUp) {
  Content content;
  content.write("ResLevelAttribute", R"([{"actorId": 1, "level": 1, "hp": 7},
    {"actorId": 2, "level": 1, "atk": 10, "hp": 100, "attackspeed": 1, "critRatio": 5}])");
  content.write("ResWeaponUnlock",
                R"([{"id": 1, "unlocked": 1, "hp": 20, "critRatio": 1}, {"id": 2, "hp": 500}])");
  content.write("ResWeaponLevel", R"([{"id": 1, "level": 1, "hp": 12, "critRatio": 2},
                                      {"id": 2, "level": 1, "hp": 50}])");
  content.write("ResWeapon", R"([{"id": 1, "actorIDs": [1, 9]}, {"id": 2, "actorIDs": [2]}])");
  const TestGame game(content);
  Player& player = game.player;

  EXPECT_EQ(player.Heroes.GetAttribute(MaxHP), 135);     // 120 x 1.12, rounded up
  EXPECT_EQ(player.Heroes.GetAttribute(MaxHP, 2), 180);  // A locked weapon can be previewed.
  EXPECT_EQ(player.Heroes.GetAttribute(Attack), 10);
  EXPECT_EQ(player.Heroes.GetAttribute(CritRatio), 8);
  for (const int id : {8, 9, 10, 41, 55, 0, -1}) EXPECT_EQ(player.Heroes.GetAttribute(id), 0) << id;

  EXPECT_EQ(player.Weapon.GetActorID(), 1);
  EXPECT_EQ(player.Weapon.GetActorID(2), 2);
}

using GrowthTest = ProfileFixture;

TEST_F(GrowthTest, HealthIsRoundedUpFromItsExactValue) {
  PlayerSave record = veteran();
  record.Talents = {1001, 1101};
  startWith(record);
  EXPECT_EQ(player_->Heroes.GetAttribute(MaxHP), 139);  // (100 + 20) x 1.1 x 1.05

  content_.write("ResLevelAttribute", R"([{"actorId": 2, "level": 1, "hp": 30}])");
  content_.write("ResWeaponLevel", R"([{"id": 2, "level": 1, "hp": 20}])");
  start();
  EXPECT_EQ(player_->Heroes.GetAttribute(MaxHP, 2), 60);  // 50 x 1.2 is a little more in float.
}

TEST_F(GrowthTest, LevelsCostGoldUpToTheLastOne) {
  startWith(veteran());
  listenTo(EventType::HERO_UPGRADE);
  player_->Res.AddGold(149);
  EXPECT_TRUE(player_->Heroes.UpgradeLevel(7));
  EXPECT_FALSE(player_->Heroes.UpgradeLevel(7));
  player_->Res.AddGold(1001);
  EXPECT_TRUE(player_->Heroes.UpgradeLevel(7));
  EXPECT_FALSE(player_->Heroes.UpgradeLevel(7));
  EXPECT_EQ(player_->Res.Gold(), 1000);
  EXPECT_EQ(player_->Heroes.GetAttribute(Attack), 30);
  EXPECT_THAT(posted_, testing::ElementsAre("7,2", "7,3"));
}

TEST_F(GrowthTest, AWeaponIsUnlockedOnceItsChapterAndPriceAreReached) {
  PlayerSave record = veteran();
  record.MaxStage = 2;
  startWith(record);
  Weapon& weapon = player_->Weapon;
  player_->Res.add({0, 40, 0, 8});
  EXPECT_FALSE(weapon.UnlockWeapon(2));
  player_->setStage(3);
  player_->Res.RemoveSwordHorn(5);
  EXPECT_FALSE(weapon.UnlockWeapon(2));
  player_->Res.AddSwordHorn(5);
  EXPECT_FALSE(weapon.UpgradeWeapon(2));
  EXPECT_TRUE(weapon.UnlockWeapon(2));
  for (const int id : {1, 2, 3}) EXPECT_FALSE(weapon.UnlockWeapon(id)) << id;
  EXPECT_THAT(wealth(), testing::ElementsAre(0, 20, 0, 4));
  EXPECT_THAT(weapon.GetUnlockedList(), testing::ElementsAre(1, 2));
  EXPECT_EQ(player_->Heroes.GetAttribute(Attack, 1), 15);  // Owning it helps the other hero too.
}

TEST_F(GrowthTest, AWeaponIsUpgradedUpToItsLastRow) {
  startWith(veteran());
  listenTo(EventType::WEAPON_UPGRADE);
  EXPECT_FALSE(player_->Weapon.UpgradeWeapon(1));
  player_->Res.AddEvolutionEmblem(25);
  EXPECT_TRUE(player_->Weapon.UpgradeWeapon(1));
  EXPECT_FALSE(player_->Weapon.UpgradeWeapon(1));
  EXPECT_EQ(player_->Res.EvolutionEmblem(), 15);
  EXPECT_EQ(player_->Heroes.GetAttribute(MaxHP), 180);
  EXPECT_THAT(posted_, testing::ElementsAre("1,2"));
}

TEST_F(GrowthTest, ATalentIsLearnedOnceAndAfterItsPrerequisite) {
  start();
  Talent& talent = player_->Talent;
  EXPECT_THAT(talent.ActivedTalent(), testing::ElementsAre(1001));
  EXPECT_FALSE(talent.ActiveTalent(11, 1));
  player_->Res.add({0, 20, 5, 0});
  EXPECT_FALSE(talent.ActiveTalent(11, 2));
  EXPECT_TRUE(talent.ActiveTalent(11, 1));
  EXPECT_FALSE(talent.ActiveTalent(11, 1));
  EXPECT_THAT(wealth(), testing::ElementsAre(0, 14, 4, 0));
  EXPECT_EQ(talent.GetTalentMod(MaxHP, 1), 5);
  EXPECT_EQ(talent.GetTalentMod(MaxHP, 2), 0);
  EXPECT_EQ(talent.GetTalentMod(Attack), 0);  // The root changes a skill.
  EXPECT_THAT(talent.GetTalentUnlockRate(1), testing::ElementsAre(2, 4));
  EXPECT_THAT(talent.GetWeaponTalentList(1), testing::ElementsAre(10, 11, 12));
  EXPECT_EQ(talent.GetTalentMaxLevel(11), 2);
}

TEST_F(GrowthTest, AMilestoneMustBePassedAndCountsForBothWeapons) {
  PlayerSave record = veteran();
  record.SwordLevel = 1;
  startWith(record);
  player_->Res.add({0, 20, 5, 0});
  struct Case {
    int talent, level;
    float ofWeapon, ofAll;
  };
  for (const Case& one : {Case{11, 1, 0, 0}, {11, 2, 0, 5}, {12, 1, 4, 5}, {21, 1, 4, 10}}) {
    ASSERT_TRUE(player_->Talent.ActiveTalent(one.talent, one.level));
    EXPECT_EQ(player_->Heroes.GetAttribute(DamageEnhance, 2), one.ofWeapon) << one.talent;
    EXPECT_EQ(player_->Talent.GetTalentMod(Defense, 2), one.ofAll) << one.talent;
  }
  EXPECT_EQ(player_->Heroes.GetAttribute(10, 2), 0);  // Heroes have no such attribute.
}

TEST(RatingTest, WeighsDefenceAndOffence) {
  const std::pair<std::map<int, float>, int> cases[] = {
      {{}, 9},
      {{{Attack, 100}, {Attackspeed, 1}}, 549},
      {{{Attack, 1000}, {Attackspeed, 1}, {CritRatio, 25}, {CritDamage, 200}}, 6759},
      {{{Attack, 100}, {Attackspeed, 1}, {DamageEnhance, 100}, {40, 70}, {41, 20}, {45, 30}}, 1629},
      {{{MaxHP, 100}, {Defense, 10}, {Movespeed, 2}}, 189},
      {{{HurtReduce, 60}, {50, 99}, {51, 100}, {55, 200}}, 36},
      {{{HurtReduce, 150}, {55, 900}}, 3600},
  };
  for (auto [values, rating] : cases) EXPECT_EQ(ratingOf([&all = values](int id) { return all[id]; }), rating);
}

TEST(RatingTest, TheGamesHeroAtLevelThreeIsReadyForThePalmDome) {
  const TestGame game;
  game.player.Res.AddGold(150);  // what the first battle pays
  while (game.player.Heroes.UpgradeLevel(1)) continue;
  const int rating = GetPlayerPower(game.player, 1);
  EXPECT_GE(rating, game.tables.GetResChapter(2).front()->power);
  EXPECT_EQ(GetPlayerActorPower(), 0);
  game.actors.CreatePlayer();
  EXPECT_EQ(GetPlayerActorPower(), rating);
}

TEST(StaticsTest, EffectsOfOneSkillCountTogether) {
  Statics statics;
  statics.RecordHurt(710101, 5);
  statics.RecordHurt(710102, 6);
  statics.RecordHurt(42, 1);
  const std::map<std::string, std::int64_t> hurts = {{"闪电链", 11}, {"42", 1}};
  EXPECT_EQ(statics.SkillHurtRecord(), hurts);
  statics.Reset();
  EXPECT_TRUE(statics.SkillHurtRecord().empty());
}

}  // namespace
}  // namespace game
