// What the game asks of a publisher's advertising SDK, and what that answers: rewarded videos, one at a time.
// Events come on the main thread, perhaps inside the call that caused them.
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
    Verified,  // isValid: it was watched, and the reward is due
    Completed,
    Closed,
    VideoFailed,
    ShowFailed,  // code, message
  };
  Kind kind{};
  int code = 0;
  std::string message = {};
  bool isValid = false;
};

class AdvertisementSdk {
 public:
  virtual ~AdvertisementSdk() = default;

  virtual void start() = 0;  // answers Started or StartFailed
  virtual void load() = 0;   // Loaded and Cached, or LoadFailed
  virtual bool isReady() const = 0;
  virtual void show() = 0;
  virtual void toast(std::string_view text) = 0;  // a short message over everything

  engine::Callbacks<const AdvertisementEvent&> events;
};

// Stands in for an SDK where there is none: the "advertisement" is whatever `play` shows.
class LocalAdvertisements final : public AdvertisementSdk {
 public:
  // Shows something to watch and then calls `over`, once, with whether it was watched to its end. While nobody has
  // set it, no advertisement is ever ready.
  using Over = std::function<void(bool isWatched)>;
  std::function<void(Over over)> play;
  std::function<void(std::string_view text)> showToast;

  void start() override { events({AdvertisementEvent::Started}); }
  void load() override;
  bool isReady() const override { return isCached_ && play; }
  void show() override;
  void toast(std::string_view text) override;

 private:
  bool isCached_ = false;
};

}  // namespace game
