#include "profile/player_push.h"

#include <set>

#include "engine/core/log.h"
#include "profile/profile_fixture.h"

namespace game {
namespace {

class GiftTest : public ProfileFixture {
 protected:
  // Returns the id of the gift that is offered now, or 0. The offer is then taken.
  int takeOffer() {
    player_->Push.TryToPushGift();
    if (player_->Push.PushGifts().empty()) return 0;
    const auto gift = player_->Push.PushGifts().front();
    gift->GetReward();
    pass(0);
    return gift->ID;
  }
};

TEST_F(GiftTest, OffersKeepTheirIntervalExceptTheFirstOfADay) {
  startWith(veteran());
  EXPECT_EQ(takeOffer(), 1);
  pass(1200);
  EXPECT_EQ(takeOffer(), 0);
  pass(1);
  EXPECT_EQ(takeOffer(), 1);
  start();
  EXPECT_EQ(takeOffer(), 0);

  pass(16 * 3600 - 1201 - 2);  // 03:59:58
  EXPECT_EQ(takeOffer(), 1);
  pass(1);
  EXPECT_EQ(takeOffer(), 0);
  pass(1);
  EXPECT_EQ(takeOffer(), 1);
}

TEST_F(GiftTest, AClockThatIsSetBackDoesNotChangeTheWaitForTheNextOffer) {
  startWith(veteran());
  EXPECT_EQ(takeOffer(), 1);
  pass(600);
  pass(-3600);
  pass(300);
  player_->Save();
  now_ -= 365 * 86400;
  start();
  pass(300);
  EXPECT_EQ(takeOffer(), 0);
  pass(1);
  EXPECT_EQ(takeOffer(), 1);
  EXPECT_LT(saved().PushGiftDayTick, now_ + 86400);
}

TEST_F(GiftTest, EachGroupOffersItsBestGiftReached) {
  PlayerSave record = veteran();
  record.MaxStage = 2;
  startWith(record);
  const engine::LogRecorder log;
  EXPECT_EQ(takeOffer(), 0);
  EXPECT_TRUE(log.contains("空礼包"));

  player_->setStage(4);
  const Player::Transaction oneSave(*player_);
  std::set<int> offered;
  for (int i = 0; i < 30; ++i, pass(1201)) offered.insert(takeOffer());
  EXPECT_THAT(offered, testing::ElementsAre(3, 4));
}

TEST_F(GiftTest, AnOfferRunsOutAndPaysAtMostOnce) {
  startWith(veteran());
  PlayerPush& push = player_->Push;
  listeners_.push_back(push.hooks.offered.add([&](const PushGift&) { posted_.emplace_back("offered"); }));
  listeners_.push_back(push.hooks.removed.add([&] { posted_.emplace_back("removed"); }));
  push.TryToPushGift();
  push.TryToPushGift();
  const auto gift = push.PushGifts().at(0);
  pass(899);
  pass(-3600);
  EXPECT_EQ(gift->Duration, 1);
  pass(1);
  EXPECT_THAT(posted_, testing::ElementsAre("offered", "removed"));

  gift->GetReward();  // The advertisement began in time.
  gift->GetReward();
  EXPECT_THAT(wealth(), testing::ElementsAre(300, 3, 2, 1));
}

}  // namespace
}  // namespace game
