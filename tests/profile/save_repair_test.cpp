#include "profile/save_repair.h"

#include <limits>

#include "engine/core/log.h"
#include "profile/growth/rating.h"
#include "profile/profile_fixture.h"

namespace game {
namespace {

using SaveRepairTest = ProfileFixture;

TEST_F(SaveRepairTest, ANumberOutOfRangeBecomesTheNearestSoundOne) {
  start();
  using P = PlayerSave;
  constexpr int huge = std::numeric_limits<int>::max();
  struct Case {
    int P::*field;
    int stored, loaded;
  };
  const Case cases[] = {
      {&P::Gold, -5, 0},          {&P::SwordHorn, huge, 99'999'999},
      {&P::Power, -huge, 0},      {&P::GoldADNum, 99, 10},
      {&P::HeroLevel, 0, 1},      {&P::HeroLevel, 99, 3},
      {&P::PrimalLevel, 0, 1},    {&P::PrimalLevel, 7, 2},
      {&P::SwordLevel, -1, 0},    {&P::SelectedWeapon, 2, 1},
      {&P::SelectedWeapon, 9, 1}, {&P::MaxStage, 99, 5},
      {&P::MaxStage, -1, 1},      {&P::QSStage, 4, 3},
      {&P::QSLevel, 4, 3},        {&P::QSLevel, 0, 1},
      {&P::QSWeapon, 2, 1},       {&P::GBHRLevel, 0, 1},
      {&P::GBDELevel, 9, 3},      {&P::GBDEExp, huge, 1},
      {&P::GBMSSC, 600, 59},      {&P::GBASCharge, -9, 0},
      {&P::QSGold, -5, 0},        {&P::QSSwordHorn, -1, 0},
  };
  PlayerSave sound = veteran();
  sound.QSOn = true;
  sound.QSStage = sound.QSLevel = sound.QSWeapon = 1;
  for (const Case& one : cases) {
    PlayerSave record = sound, expected = sound;
    record.*one.field = one.stored;
    expected.*one.field = one.loaded;
    const engine::LogRecorder log;
    repair(record);
    EXPECT_EQ(textOf(record), textOf(expected));
    EXPECT_EQ(log.count(engine::LogLevel::Notice), 1) << "case " << &one - cases;
  }
}

TEST_F(SaveRepairTest, ASaveFullOfNonsenseGivesAPlayableProfile) {
  PlayerSave record = veteran();
  record.Talents = {1101, 9901, -7, 1101, 1103};
  record.QSOn = true;
  record.QSRogueCard = {5, 404, 6, 5};
  record.StageRewards = {2, 2};
  record.PlayDate = "tomorrow";
  record.Power = 0;
  record.Timestamp = record.PushGiftTick = std::numeric_limits<long long>::max();
  record.PowerTick = std::numeric_limits<long long>::min();
  const engine::LogRecorder log;
  startWith(record);

  const PlayerSave loaded = player_->record();
  EXPECT_THAT(loaded.Talents, testing::ElementsAre(1101));
  EXPECT_THAT(loaded.QSRogueCard, testing::ElementsAre(5, 404, 6, 5)) << "the place of each card counts";
  EXPECT_THAT(loaded.StageRewards, testing::ElementsAre(2));
  EXPECT_EQ(loaded.GoldADNum, 10);
  EXPECT_EQ(loaded.Power, 30);
  EXPECT_GT(GetPlayerPower(*player_, 1), 0);
  EXPECT_TRUE(log.contains("9901 in Talents"));
}

TEST_F(SaveRepairTest, WithoutARunThereIsNoVictoryToPay) {
  PlayerSave record = veteran();
  record.QSWon = true;
  record.QSStage = 99;
  startWith(record);
  EXPECT_FALSE(player_->QuickSave.IsWon);
}

}  // namespace
}  // namespace game
