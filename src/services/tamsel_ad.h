// The rewarded advertisement that all screens share. It is preloaded whenever possible. Each request shows at most
// one advertisement and grants at most one reward, whatever the SDK reports. Owned by the running game.
//
//   TamselAdManager::Instance().rewardAd.ShowAd({}, [](bool isValid) { if (isValid) addGold(100); });
#pragma once

#include <functional>
#include <string>

#include "engine/core/callbacks.h"
#include "framework/current.h"

namespace game {

class AdvertisementSdk;
struct AdvertisementEvent;

class TamselGameRewardAd {
 public:
  explicit TamselGameRewardAd(AdvertisementSdk& sdk);

  std::string androidAdId;  // is sent with each request

  bool IsReady() const;
  void LoadForCache();  // does nothing if an ad is loading or ready; else drops any pending request
  bool CanGetAd();      // returns whether an ad is ready, and starts loading one if not

  // ShowAd() shows an advertisement now, or as soon as one has loaded. A new request replaces a pending one, and
  // a failed load drops it. The reward is due when `rewardAdVerify` is called with true.
  using VideoComplete = std::function<void()>;
  using RewardAdVerify = std::function<void(bool isValid)>;
  void ShowAd(VideoComplete videoComplete, RewardAdVerify rewardAdVerify);

  std::function<void()> onLoadFailed;  // lets the UI notify the player

 private:
  void loadAdOnly();
  void onEvent(const AdvertisementEvent& event);
  void verify(bool isValid);

  AdvertisementSdk& sdk_;
  bool isLoading_ = false;
  bool hasPendingRequest_ = false;  // a request is waiting for the next cached ad
  VideoComplete onVideoComplete_;
  RewardAdVerify onRewardAdVerify_;
  engine::Registration events_;
};

class TamselAdManager : public Current<TamselAdManager> {
 public:
  explicit TamselAdManager(AdvertisementSdk& sdk) : rewardAd(sdk), sdk_(sdk) {}
  TamselGameRewardAd rewardAd;
  void openPrivacySettings();

 private:
  AdvertisementSdk& sdk_;
};

}  // namespace game
