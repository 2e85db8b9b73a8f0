#include <limits>

#include "engine/core/log.h"
#include "profile/profile_fixture.h"

namespace game {
namespace {

using testing::ElementsAre;
using CurrenciesTest = ProfileFixture;

TEST_F(CurrenciesTest, AmountsStayWithinTheirBounds) {
  start();
  PlayerRes& res = player_->Res;
  for (const EventType type : {EventType::GOLD_CHANGE, EventType::PHORN_CHANGE, EventType::CARD_DRAW_CHANGE})
    listenTo(type);
  res.AddGold(99'999'995);
  res.AddGold(std::numeric_limits<int>::max());
  EXPECT_FALSE(res.RemoveGold(-1));
  EXPECT_TRUE(res.RemoveGold(9));
  res.AddPrimalHorn(3);
  EXPECT_FALSE(res.RemovePrimalHorn(4));
  EXPECT_TRUE(res.RemovePrimalHorn(1));
  res.AddCardDrawCount(1);
  res.AddCardDrawCount(-3);
  res.AddCardDrawCount(2);
  player_->ResetForGame();
  EXPECT_THAT(posted_, ElementsAre("99999995,99999995", "99999999,2147483647", "99999990,-9", "3,3", "2", "1", "0",
                                   "2", "0"));
}

TEST_F(CurrenciesTest, AdvertisementsRefillAtTheFirstStartOfALaterDay) {
  for (const auto& [date, left] : {std::pair("20251231", 10), {"", 10}, {"20260105", 8}, {"20260106", 8}}) {
    PlayerSave record = veteran();
    record.PlayDate = date;
    record.GoldADNum = 8;
    startWith(record);
    EXPECT_EQ(player_->Res.goldAD, left) << date;
  }
}

class StaminaTest : public ProfileFixture {
 protected:
  std::array<std::int64_t, 3> stamina() const {
    const PlayerPower& power = player_->Power;
    return {power.PowerValue(), power.TickTillNextRefill(), power.TickTillFullRefill()};
  }
};

TEST_F(StaminaTest, ItRefillsWhileTheGameIsClosed) {
  struct Case {
    int saved, age, closed;
    std::array<std::int64_t, 3> loaded;
  };
  for (const Case& one :
       {Case{27, 200, 1000, {30, 0, 0}}, {10, 0, 250, {10, 50, 5750}}, {33, 0, 900, {33, 0, 0}}}) {
    PlayerSave record = veteran();
    record.Power = one.saved;
    record.PowerTick -= one.age;
    now_ += one.closed;
    startWith(record);
    EXPECT_EQ(stamina(), one.loaded) << one.saved;
  }
}

TEST_F(StaminaTest, TheRefillStartsWhenFullStaminaIsSpent) {
  start();
  listenTo(EventType::POWER_REFRESH);
  pass(5000);
  EXPECT_FALSE(player_->Power.RemovePower(31));
  EXPECT_TRUE(player_->Power.RemovePower(5));
  EXPECT_THAT(stamina(), ElementsAre(25, 300, 1500));
  pass(299);
  EXPECT_THAT(stamina(), ElementsAre(25, 1, 1201));
  pass(301);
  EXPECT_THAT(posted_, ElementsAre("25", "26", "27"));
  EXPECT_THAT(stamina(), ElementsAre(27, 300, 900));
}

TEST_F(StaminaTest, AClockThatIsSetBackNeitherGivesNorTakes) {
  constexpr int year = 365 * 86400;
  startWith(veteran());
  player_->Power.RemovePower(10);
  pass(100);
  pass(-3600);
  EXPECT_THAT(stamina(), ElementsAre(20, 200, 2900));
  pass(250);
  EXPECT_THAT(stamina(), ElementsAre(21, 250, 2650));

  player_->Save();
  now_ -= year;
  start();
  EXPECT_THAT(stamina(), ElementsAre(21, 250, 2650));
  pass(250);
  EXPECT_THAT(stamina(), ElementsAre(22, 300, 2400));
}

TEST_F(StaminaTest, ARefillTimeInTheFutureOfItsSaveDoesNotStopTheRefill) {
  PlayerSave record = veteran();
  record.Power = 0;
  record.PowerTick += 1'000'000'000;
  const engine::LogRecorder log;
  startWith(record);
  EXPECT_TRUE(log.contains("The save has PowerTick"));
  EXPECT_THAT(stamina(), ElementsAre(0, 300, 9000));
}

TEST_F(StaminaTest, TimeAboveTheLimitShowsNoCountdownButCountsLater) {
  start();
  player_->Power.RemovePower(2);
  player_->Power.AddPower(6);
  pass(400);
  player_->Power.RemovePower(1);
  EXPECT_THAT(stamina(), ElementsAre(33, 0, 0));
  player_->Power.RemovePower(5);
  pass(1);
  EXPECT_THAT(stamina(), ElementsAre(29, 199, 199));
}

}  // namespace
}  // namespace game
