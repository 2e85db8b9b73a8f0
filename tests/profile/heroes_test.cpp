#include "profile/heroes.h"

#include <gtest/gtest.h>

#include "framework/tables/content.h"
#include "profile/hero_attribute.h"
#include "profile/player.h"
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

TEST(StaticsTest, EffectsOfOneSkillCountTogether) {
  Statics statics;
  statics.RecordHurt(710101, 5);
  statics.RecordHurt(710102, 6);
  statics.RecordHurt(42, 1);
  const std::map<std::string, int> hurts = {{"闪电链", 11}, {"42", 1}};
  EXPECT_EQ(statics.SkillHurtRecord(), hurts);
  statics.Reset();
  EXPECT_TRUE(statics.SkillHurtRecord().empty());
}

}  // namespace
}  // namespace game
