/*
 * Counts frame time until a start is due, then leaves the next step to the SDK's answer: Started
 * hands over to the service, and StartFailed with tryAgain sets a new due time.
 */
#include "services/tamsel_sdk_init.h"

#include <algorithm>
#include <limits>

#include "engine/core/log.h"
#include "engine/scene/scene.h"
#include "services/advertisement_sdk.h"

namespace game {
namespace {

constexpr int tryAgain = -1;  // the SDK's error code that requests a retry
constexpr double longestPause = 60;

}  // namespace

TamselSDKInit::TamselSDKInit(AdvertisementSdk& sdk, const TamselService& service)
    : sdk_(sdk),
      service_(service),
      events_(sdk.events.add([this](const AdvertisementEvent& event) { onEvent(event); })) {}

void TamselSDKInit::frame() {
  times_ += scene().frameTime();
  if (times_ < nextStart_) return;
  // An infinite due time keeps later frames from starting the SDK again while its answer is
  // outstanding, and for good after a final failure.
  nextStart_ = std::numeric_limits<double>::infinity();
  sdk_.start();
}

void TamselSDKInit::onEvent(const AdvertisementEvent& event) {
  if (event.kind == AdvertisementEvent::Started) {
    const AdvertisementIds ids = sdk_.ids();
    engine::logInfo("deviceID = {}--installID =  {}--ssID = {}--userUniqueID={}", ids.deviceID, ids.installID,
                    ids.ssID, ids.userUniqueID);
    service_.Awake();
  }
  if (event.kind != AdvertisementEvent::StartFailed) return;
  engine::logError("Init Fail errCode = {}, errMessage = {}", event.code, event.message);
  sdk_.toast(event.message);
  if (event.code != tryAgain) return;
  // Counted from the failure, not from the last start. The pauses are 1, 2, 4, 8, 16, 32 and then
  // 60 seconds.
  nextStart_ = times_ + pause_;
  pause_ = std::min(pause_ * 2, longestPause);
}

}  // namespace game
