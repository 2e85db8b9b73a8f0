// A fake SDK that counts calls and raises events only when the test tells it to.
#pragma once

#include <string>
#include <vector>

#include "services/advertisement_sdk.h"

namespace game {

struct FakeSdk final : AdvertisementSdk {
  int starts = 0;
  int loads = 0;
  AdvertisementRequest request;  // the last one
  int shows = 0;
  bool ready = false;
  int privacyWindows = 0;
  std::vector<std::string> toasts;

  void start() override { ++starts; }
  AdvertisementIds ids() const override { return {"d", "i", "s", "u" + std::to_string(starts)}; }
  void load(const AdvertisementRequest& wanted) override { ++loads, request = wanted; }
  bool isReady() const override { return ready; }
  void show() override { ++shows, ready = false; }
  void toast(std::string_view text) override { toasts.emplace_back(text); }
  void openPrivacySettings() override { ++privacyWindows; }

  void emit(AdvertisementEvent::Kind kind) { events({kind}); }
  void cache() {
    ready = true;
    emit(AdvertisementEvent::Loaded);
    emit(AdvertisementEvent::Cached);
  }
  void verify(bool isValid) { events({.kind = AdvertisementEvent::Verified, .isValid = isValid}); }
};

}  // namespace game
