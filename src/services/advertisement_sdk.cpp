#include "services/advertisement_sdk.h"

namespace game {

void LocalAdvertisements::load() {
  isCached_ = static_cast<bool>(play);
  if (!isCached_) return events({AdvertisementEvent::LoadFailed, 0, "there are no advertisements here"});
  events({AdvertisementEvent::Loaded});
  events({AdvertisementEvent::Cached});
}

void LocalAdvertisements::show() {
  isCached_ = false;
  events({AdvertisementEvent::Shown});
  play([this](bool isWatched) {
    events({.kind = AdvertisementEvent::Verified, .isValid = isWatched});
    events({isWatched ? AdvertisementEvent::Completed : AdvertisementEvent::Skipped});
    events({AdvertisementEvent::Closed});
  });
}

void LocalAdvertisements::toast(std::string_view text) {
  if (showToast) showToast(text);
}

}  // namespace game
