#include "profile/level_loot.h"

#include "profile/profile_fixture.h"

namespace game {
namespace {

class LevelLootTest : public ProfileFixture {
 protected:
  void loot(const Reward& dropped) {
    constexpr LootKind kinds[] = {LootKind::Gold, LootKind::Emblem, LootKind::PrimalHorn, LootKind::SwordHorn};
    for (const LootKind kind : kinds)
      player_->Loot.pay(player_->Loot.drop(kind, dropped[static_cast<std::size_t>(kind)]));
  }
  // Closes the game, right after a save, and begins the interrupted level again.
  void closeAndGoOn() {
    player_->Save();
    start();
    player_->Loot.beginAgain();
  }
};

TEST_F(LevelLootTest, ALevelPaysOnceHoweverOftenTheGameIsClosedInIt) {
  startWith(veteran());
  player_->Loot.begin();
  loot({10, 2, 1, 0});
  loot({10, 0, 0, 1});
  for (int time = 0; time < 3; ++time) {
    closeAndGoOn();
    loot({15, 2, 0, 0});
    EXPECT_THAT(wealth(), testing::ElementsAre(20, 2, 1, 1));
  }
  loot({15, 1, 1, 1});  // 30 gold, 3 emblems and a horn of each kind in this attempt
  EXPECT_THAT(wealth(), testing::ElementsAre(30, 3, 1, 1));

  closeAndGoOn();
  loot({5, 0, 0, 0});  // The level gives less this time. The next one owes nothing for that.
  player_->Loot.begin();
  loot({10, 1, 1, 1});
  EXPECT_THAT(wealth(), testing::ElementsAre(40, 4, 2, 2));
}

TEST_F(LevelLootTest, LootThatIsStillOnItsWayIsNeitherLostNorPaidTwice) {
  startWith(veteran());
  player_->Loot.begin();
  player_->Loot.drop(LootKind::Gold, 10);
  closeAndGoOn();
  EXPECT_EQ(player_->Res.Gold(), 10);
  loot({10, 0, 0, 0});
  EXPECT_EQ(player_->Res.Gold(), 10);
}

TEST_F(LevelLootTest, WhatArrivesInTheNextLevelIsSavedAndDoesNotCountThere) {
  startWith(veteran());
  player_->Loot.begin();
  const LevelLoot::Drop late = player_->Loot.drop(LootKind::Gold, 10);
  player_->Loot.begin();
  player_->Save();
  player_->Loot.pay(late);
  EXPECT_EQ(saved().Gold, 10);
  closeAndGoOn();
  loot({10, 0, 0, 0});
  EXPECT_EQ(player_->Res.Gold(), 20);
}

// A run that is over has had its last save, too.
TEST_F(LevelLootTest, WhatArrivesAfterTheRunIsSaved) {
  startWith(veteran());
  player_->CurStage = 3;
  player_->Loot.begin();
  const LevelLoot::Drop late = player_->Loot.drop(LootKind::Gold, 10);
  player_->GetStageProcessReward(false);
  player_->Loot.pay(late);
  EXPECT_EQ(saved().Gold, 10);
  EXPECT_EQ(saved().QSGold, 0);
}

}  // namespace
}  // namespace game
