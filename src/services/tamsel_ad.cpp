/*
 * Handles one advertisement request at a time on top of the SDK's events. ShowAd() stores the
 * callbacks and shows a ready ad directly; otherwise hasPendingRequest_ makes the next Cached
 * event show it. Verified and Completed then reach the stored callbacks, while Closed and
 * VideoFailed start loading the next ad. isLoading_ guards only the loads that LoadForCache()
 * begins.
 */
#include "services/tamsel_ad.h"

#include <utility>

#include "engine/core/log.h"
#include "services/advertisement_sdk.h"

namespace game {

using engine::logInfo;

// The handler captures `this`, so the object must stay at its address. events_ is the last member:
// it is initialized after the flags and callbacks that onEvent() uses, and destroyed before them.
TamselGameRewardAd::TamselGameRewardAd(AdvertisementSdk& sdk)
    : sdk_(sdk), events_(sdk.events.add([this](const AdvertisementEvent& event) { onEvent(event); })) {}

bool TamselGameRewardAd::IsReady() const { return sdk_.isReady(); }

// Reads the ids anew for each load, so a changed androidAdId or user takes effect with the next
// one. It leaves isLoading_ alone.
void TamselGameRewardAd::loadAdOnly() {
  sdk_.load({.expectedImageSize = {}, .androidAdId = androidAdId, .userId = sdk_.ids().userUniqueID});
}

void TamselGameRewardAd::LoadForCache() {
  if (isLoading_ || sdk_.isReady()) return;
  isLoading_ = true;
  hasPendingRequest_ = false;
  logInfo("loading ad");
  loadAdOnly();
}

bool TamselGameRewardAd::CanGetAd() {
  const bool isReady = sdk_.isReady();
  logInfo("Game Reward Ad CanGetAd:{}", isReady);
  if (!isReady) LoadForCache();
  return isReady;
}

void TamselGameRewardAd::ShowAd(VideoComplete videoComplete, RewardAdVerify rewardAdVerify) {
  logInfo("Game Reward Ad show ad");
  // Both callbacks are stored before the SDK is asked for anything, so events that this request
  // causes find its callbacks and not those of the previous one.
  onVideoComplete_ = std::move(videoComplete);
  onRewardAdVerify_ = std::move(rewardAdVerify);
  hasPendingRequest_ = !sdk_.isReady();
  if (hasPendingRequest_)
    loadAdOnly();  // Load even if a load is in progress, because that one may be slow or fail.
  else
    sdk_.show();
}

void TamselGameRewardAd::onEvent(const AdvertisementEvent& event) {
  switch (event.kind) {
    case AdvertisementEvent::Started:
    case AdvertisementEvent::StartFailed:
      break;
    case AdvertisementEvent::Loaded:
      logInfo("Game Reward Ad Loaded");
      isLoading_ = false;
      break;
    case AdvertisementEvent::Cached:
      logInfo("Game Reward Ad Cached");
      // The flag is cleared before the ad is shown, so a further Cached event for a preloaded ad
      // shows nothing until ShowAd() sets it again.
      if (std::exchange(hasPendingRequest_, false)) sdk_.show();
      break;
    case AdvertisementEvent::LoadFailed:
      logInfo("Game Reward Ad Load Error:{},errMsg:{}", event.code, event.message);
      isLoading_ = false;
      hasPendingRequest_ = false;  // Or an advertisement would pop up later, in the middle of a fight.
      if (onLoadFailed) onLoadFailed();
      break;
    case AdvertisementEvent::Shown:
      logInfo("Game Reward Ad Show Interaction");
      break;
    case AdvertisementEvent::Clicked:
      logInfo("Game Reward Ad Click Interaction");
      break;
    case AdvertisementEvent::Skipped:
      logInfo("Game Reward Ad Dis Skip");
      break;
    case AdvertisementEvent::Verified:
      logInfo("Game Reward Ad Verify Interaction: isValud:{}, rewardCount:{}, rewardName:{}", event.isValid,
              event.rewardCount, event.rewardName);
      verify(event.isValid);
      break;
    case AdvertisementEvent::Completed:
      logInfo("Game Reward Ad OnVideoComplete_Interaction");
      if (onVideoComplete_) onVideoComplete_();
      break;
    case AdvertisementEvent::Closed:
      logInfo("Game Reward Ad Close Interaction");
      LoadForCache();
      break;
    case AdvertisementEvent::VideoFailed:
      logInfo("Game Reward Ad Video Error Interaction");
      sdk_.toast("广告播放失败");
      LoadForCache();
      break;
    case AdvertisementEvent::ShowFailed:
      logInfo("Game Reward Ad Show Fail Interaction. errorcode:{}, errormessage:{}", event.code, event.message);
      sdk_.toast(event.message);
      break;
  }
}

// A valid view completes the request. An invalid one leaves it open, because the SDK may still validate the view.
void TamselGameRewardAd::verify(bool isValid) {
  // For a valid view the member is emptied before the call, so a second Verified event finds no
  // callback and can't grant the reward twice. Calling a local object also lets the callback start
  // a new ShowAd(), which overwrites the member.
  const RewardAdVerify called = isValid ? std::exchange(onRewardAdVerify_, {}) : onRewardAdVerify_;
  if (called) called(isValid);
}

void TamselAdManager::openPrivacySettings() { sdk_.openPrivacySettings(); }

}  // namespace game
