// The one rewarded advertisement that all screens share, kept loaded as far as possible. Each request shows at
// most one advertisement and pays at most once, whatever the SDK reports. Belongs to the running game.
//
//   TamselAdManager::Instance().rewardAd.ShowAd({}, [](bool isValid) { if (isValid) addGold(100); });
#pragma once

#include <functional>

#include "framework/current.h"
#include "services/advertisement_sdk.h"

namespace game {

class TamselGameRewardAd {
 public:
  explicit TamselGameRewardAd(AdvertisementSdk& sdk);

  void LoadForCache();  // unless one is loading or ready; a request that still waits for one is dropped
  bool CanGetAd();      // ready now; if not, one begins to load

  // Now, or as soon as one is there. A later request takes the place of one that still waits. The reward is due
  // when the view is valid.
  using VideoComplete = std::function<void()>;
  using RewardAdVerify = std::function<void(bool isValid)>;
  void ShowAd(VideoComplete videoComplete, RewardAdVerify rewardAdVerify);

  std::function<void()> onLoadFailed;  // the screens tell the player

 private:
  void hear(const AdvertisementEvent& event);
  void verify(bool isValid);

  AdvertisementSdk& sdk_;
  bool isLoading_ = false;
  bool isAwaited_ = false;  // a request waits for the next one that is cached
  VideoComplete onVideoComplete_;
  RewardAdVerify onRewardAdVerify_;
  engine::Registration events_;
};

class TamselAdManager : public Current<TamselAdManager> {
 public:
  explicit TamselAdManager(AdvertisementSdk& sdk) : rewardAd(sdk) {}
  TamselGameRewardAd rewardAd;
};

}  // namespace game
