// The interface to a publisher's advertising SDK, which shows rewarded videos one at a time. Its events arrive on
// the main thread, possibly from inside the call that caused them.
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/core/callbacks.h"

namespace game {

struct AdvertisementEvent {
  enum Kind {
    Started,
    StartFailed,  // code, message
    Loaded,
    Cached,      // ready to be shown
    LoadFailed,  // code, message
    Shown,
    Clicked,
    Skipped,
    Verified,  // isValid: the video was watched and the reward is due; rewardCount, rewardName
    Completed,
    Closed,
    VideoFailed,
    ShowFailed,  // code, message
  };
  Kind kind{};
  int code = 0;
  std::string message = {};
  bool isValid = false;
  float rewardCount = 0;  // the reward as the publisher has configured it
  std::string rewardName = {};
};

// What a rewarded video must fit.
struct AdvertisementRequest {
  struct {
    int x = 1080, y = 1920;
  } expectedImageSize;
  std::string androidAdId;  // the publisher's id of this place for advertisements
  std::string userId;
  enum Orientation { Vertical, Horizontal } orientation = Vertical;
};

// How the publisher knows this installation and its player.
struct AdvertisementIds {
  std::string deviceID, installID, ssID, userUniqueID;
};

class AdvertisementSdk {
 public:
  virtual ~AdvertisementSdk() = default;

  virtual void start() = 0;                                    // raises Started or StartFailed
  virtual AdvertisementIds ids() const = 0;                    // known once the SDK has started
  virtual void load(const AdvertisementRequest& request) = 0;  // raises Loaded and Cached, or LoadFailed
  virtual bool isReady() const = 0;
  virtual void show() = 0;
  virtual void toast(std::string_view text) = 0;  // shows a short message on top of everything
  virtual void openPrivacySettings() = 0;         // the SDK's own window, in which the player limits its data

  engine::Callbacks<const AdvertisementEvent&> events;
};

// Replaces the SDK on platforms that have none. The "advertisement" is whatever `play` shows.
class LocalAdvertisements final : public AdvertisementSdk {
 public:
  // `play` shows something to watch and then calls `over` once, passing whether it was watched to the end. No
  // advertisement is ready while `play` is unset.
  using Over = std::function<void(bool isWatched)>;
  std::function<void(Over over)> play;
  std::function<void(std::string_view text)> showToast;
  std::function<void()> showPrivacySettings;

  // The next advertisement is loaded this many seconds after the end of one. A second load before that fails.
  float restTime = 0;
  void Update(float seconds);

  void start() override { events({AdvertisementEvent::Started}); }
  AdvertisementIds ids() const override { return {}; }
  void load(const AdvertisementRequest&) override { load(); }
  bool isReady() const override { return isCached_ && play; }
  void show() override;
  void toast(std::string_view text) override;
  void openPrivacySettings() override;

 private:
  void load();

  bool isCached_ = false;
  bool isLoading_ = false;
  bool isShowing_ = false;
  float rest_ = 0;  // the seconds of `restTime` that are left
};

}  // namespace game
