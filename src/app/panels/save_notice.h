// Tells the player when the game can't be saved, and when it can again. The first tip may be missed, so it comes
// back until the trouble is over. It also tells, once, that his save was damaged and he begins anew.
#pragma once

namespace game {

struct Services;

class SaveNotice {
 public:
  explicit SaveNotice(Services& services) : services_(services) {}

  void Update();

 private:
  static constexpr float interval = 20;  // seconds from tip to tip

  Services& services_;
  bool isTrouble_ = false;
  bool isLossTold_ = false;
  float sinceTip_ = 0;
};

}  // namespace game
