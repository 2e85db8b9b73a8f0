// The boot scene's one component: it gives the scene two seconds, starts the publisher's SDK and then hands over
// to the game. Where the SDK asks for another try, it gets one after a pause that grows; any other failure is
// final.
#pragma once

#include <functional>
#include <utility>

#include "engine/scene/component.h"
#include "services/advertisement_sdk.h"

namespace game {

class TamselService {
 public:
  explicit TamselService(std::function<void()> loadEntry) : loadEntry_(std::move(loadEntry)) {}
  void Awake() const { loadEntry_(); }  // opens the game's scene in place of the boot scene

 private:
  std::function<void()> loadEntry_;
};

class TamselSDKInit final : public engine::Component {
 public:
  // Both must outlive the boot scene.
  TamselSDKInit(AdvertisementSdk& sdk, const TamselService& service);
  void frame() override;

  static constexpr double maxTime = 2;  // seconds until the SDK starts

 private:
  void hear(const AdvertisementEvent& event);

  AdvertisementSdk& sdk_;
  const TamselService& service_;
  engine::Registration events_;
  double times_ = 0;
  double nextStart_ = maxTime;
  double pause_ = 1;
};

}  // namespace game
