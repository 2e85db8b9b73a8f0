/*
 * Tests how a reward advertisement is loaded, shown and paid out. A request waits until the SDK
 * reports a cached video, and the reward follows a valid verification. Most tests raise these
 * events by hand through FakeSdk, while the last one uses LocalAdvertisements with a play function
 * of its own.
 */
#include "services/tamsel_ad.h"

#include <gmock/gmock.h>

#include "engine/core/log.h"
#include "services/fake_sdk.h"

namespace game {
namespace {

using testing::ElementsAre;

class TamselAdTest : public testing::Test {
 protected:
  // Requests an advertisement and counts its rewards in `paid`.
  void request(int& paid) {
    ad_.ShowAd({}, [&paid](bool isValid) { paid += isValid ? 1 : 0; });
  }

  const engine::LogRecorder log_;
  FakeSdk sdk_;
  // The order of these members matters: the manager is built on sdk_, and ad_ refers to a part of
  // the manager.
  TamselAdManager manager_{sdk_};
  TamselGameRewardAd& ad_ = manager_.rewardAd;
  int paid_ = 0;
};

TEST_F(TamselAdTest, CanGetAdStartsASingleLoad) {
  EXPECT_FALSE(ad_.CanGetAd());
  // Finds the load of the first call still under way and must not start another.
  EXPECT_FALSE(ad_.CanGetAd());
  EXPECT_EQ(sdk_.loads, 1);
  sdk_.cache();
  EXPECT_TRUE(ad_.CanGetAd());
  EXPECT_TRUE(ad_.IsReady());
  EXPECT_EQ(sdk_.shows, 0);
}

TEST_F(TamselAdTest, ALoadAsksForAnUprightVideoForThisPlayer) {
  ad_.androidAdId = "123456789";
  // Raises the fake's start count to 1, which makes the user id "u1". The id must therefore be
  // read when loading, not when ad_ is built.
  sdk_.start();  // The player is known only now.
  ad_.LoadForCache();
  EXPECT_EQ(sdk_.request.androidAdId, "123456789");
  EXPECT_EQ(sdk_.request.userId, "u1");
  EXPECT_EQ(sdk_.request.expectedImageSize.x, 1080);
  EXPECT_EQ(sdk_.request.expectedImageSize.y, 1920);
  EXPECT_EQ(sdk_.request.orientation, AdvertisementRequest::Vertical);
}

TEST_F(TamselAdTest, ARequestShowsOneAdAndRewardsOnce) {
  ad_.LoadForCache();
  request(paid_);
  EXPECT_EQ(sdk_.loads, 2);  // The first load may fail.
  sdk_.cache();
  // No request is waiting any more, so this video stays cached and is not shown.
  sdk_.cache();
  EXPECT_EQ(sdk_.shows, 1);
  sdk_.verify(false);
  EXPECT_EQ(paid_, 0);
  sdk_.verify(true);
  // The reward callback is used up by the first valid answer, so a repeated one pays nothing.
  sdk_.verify(true);
  EXPECT_EQ(paid_, 1);
}

TEST_F(TamselAdTest, ANewRequestReplacesAPendingOne) {
  int other = 0;
  request(other);
  request(paid_);
  sdk_.cache();
  sdk_.verify(true);
  EXPECT_EQ(other, 0);
  EXPECT_EQ(paid_, 1);
}

TEST_F(TamselAdTest, AFailedLoadDropsThePendingRequest) {
  request(paid_);
  sdk_.emit(AdvertisementEvent::LoadFailed);
  // The failure has ended the request, so a video that arrives later must not pop up unasked.
  sdk_.cache();
  EXPECT_EQ(sdk_.shows, 0);
}

TEST_F(TamselAdTest, TheNextAdIsLoadedAfterEachAd) {
  int failures = 0;
  ad_.onLoadFailed = [&] { ++failures; };
  // Either end starts a load. The failure reported after it lets the next round load again, which
  // gives two loads and two failures.
  for (const auto end : {AdvertisementEvent::Closed, AdvertisementEvent::VideoFailed}) {
    sdk_.emit(end);
    sdk_.emit(AdvertisementEvent::LoadFailed);
  }
  EXPECT_EQ(sdk_.loads, 2);
  EXPECT_EQ(failures, 2);
  EXPECT_THAT(sdk_.toasts, ElementsAre("广告播放失败"));
}

TEST(LocalAdvertisementsTest, OnlyWatchingToTheEndIsRewarded) {
  const engine::LogRecorder log;
  LocalAdvertisements sdk;
  TamselGameRewardAd ad(sdk);
  int views = 0, paid = 0;
  const auto watch = [&] { ad.ShowAd([&] { ++views; }, [&](bool isValid) { paid += isValid ? 1 : 0; }); };
  watch();
  EXPECT_FALSE(ad.CanGetAd());  // there is nothing to show yet

  LocalAdvertisements::Over over;
  // Keeps the callback instead of playing anything, so the test decides when and how the video
  // ends.
  sdk.play = [&](LocalAdvertisements::Over whenOver) { over = std::move(whenOver); };
  watch();
  EXPECT_FALSE(ad.CanGetAd());
  // Breaking off pays nothing but makes the next advertisement available again.
  over(false);
  EXPECT_EQ(paid, 0);
  EXPECT_TRUE(ad.CanGetAd());
  watch();
  over(true);
  EXPECT_EQ(paid, 1);
  EXPECT_EQ(views, 1);
}

}  // namespace
}  // namespace game
