#include "services/advertisement_sdk.h"

#include <utility>

namespace game {

void LocalAdvertisements::load() {
  if (isShowing_ || rest_ > 0) {
    if (std::exchange(isLoading_, true)) events({AdvertisementEvent::LoadFailed, 0, "the next one is not ready"});
    return;
  }
  isCached_ = static_cast<bool>(play);
  if (!isCached_) return events({AdvertisementEvent::LoadFailed, 0, "there are no advertisements here"});
  events({AdvertisementEvent::Loaded});
  events({AdvertisementEvent::Cached});
}

void LocalAdvertisements::Update(float seconds) {
  if (isShowing_) return;
  if (rest_ > 0) rest_ -= seconds;
  if (rest_ <= 0 && std::exchange(isLoading_, false)) load();
}

void LocalAdvertisements::show() {
  isCached_ = false;
  isShowing_ = true;
  events({AdvertisementEvent::Shown});
  play([this](bool isWatched) {
    isShowing_ = false;
    rest_ = restTime;
    events({.kind = AdvertisementEvent::Verified, .isValid = isWatched});
    events({isWatched ? AdvertisementEvent::Completed : AdvertisementEvent::Skipped});
    events({AdvertisementEvent::Closed});
    Update(0);  // Without a rest, a load that has waited for the end is served now.
  });
}

void LocalAdvertisements::toast(std::string_view text) {
  if (showToast) showToast(text);
}

void LocalAdvertisements::openPrivacySettings() {
  if (showPrivacySettings) showPrivacySettings();
}

}  // namespace game
