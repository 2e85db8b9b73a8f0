// Starts the game once the publisher's SDK is ready. Where the law demands it, the SDK also checks the player's
// real name and the device's privacy data. Its answers come here: the game starts if a check succeeds, and the
// application ends if it can't be made.
#pragma once

#include <functional>
#include <string_view>
#include <utility>

namespace game {

class TamselService {
 public:
  // `loadEntry` replaces the boot scene with the game scene.
  explicit TamselService(std::function<void()> loadEntry, std::function<void()> quit = {})
      : loadEntry_(std::move(loadEntry)), quit_(std::move(quit)) {}

  void Awake() const { loadEntry_(); }

  // Asks the SDK whether the device's owner is known. `ask` passes on one of the two answers below.
  void CheckDeviceRealName(const std::function<void(const TamselService&)>& ask) const;
  void checkDeviceRealNameSuccess(bool isAdult, bool isVerified) const;
  void checkDeviceRealNameFail(int id, std::string_view message) const;

  // The player has entered a real name.
  void realNameSuccess(bool isAdult) const;
  void realNameFail(int errNo, std::string_view errMsg) const;

  // `info` is a JSON object.
  void QueryDevicePrivacyInfoSuccess(std::string_view info) const;
  void QueryDevicePrivacyInfoFail(int id, std::string_view message) const;

 private:
  void quit() const {
    if (quit_) quit_();
  }

  std::function<void()> loadEntry_, quit_;
};

}  // namespace game
