// The only component of the boot scene. It waits two seconds, starts the publisher's SDK, and then loads the game.
// If the SDK requests a retry, it retries with exponential backoff. Any other failure is final.
#pragma once

#include "engine/core/callbacks.h"
#include "engine/scene/component.h"
#include "services/tamsel_service.h"

namespace game {

class AdvertisementSdk;
struct AdvertisementEvent;

class TamselSDKInit final : public engine::Component {
 public:
  // Both arguments must outlive the boot scene.
  TamselSDKInit(AdvertisementSdk& sdk, const TamselService& service);
  void frame() override;

  static constexpr double maxTime = 2;  // seconds until the SDK starts

 private:
  void onEvent(const AdvertisementEvent& event);

  AdvertisementSdk& sdk_;
  const TamselService& service_;
  engine::Registration events_;
  double times_ = 0;
  double nextStart_ = maxTime;
  double pause_ = 1;
};

}  // namespace game
