// Timed gift offers: currencies that the player can take by watching an advertisement while a countdown runs. The
// first offer of a day is made at the first attempt, and later ones keep an interval. An offer does not survive a
// restart. Owned by the Player.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/callbacks.h"
#include "profile/player_res.h"

namespace game {

class Player;
struct PlayerSave;
struct ResPushGift;

class PushGift {
 public:
  PushGift(const ResPushGift& row, PlayerRes& res);

  const int ID;
  const std::string Name;
  const std::string Icon, ShowIcon;  // sprites in "Slot/Gift/": on the button, and on the offer
  const int Desc;                    // a row of ResUIImage
  const std::string Quality;
  const game::Reward Reward;
  const int StyleID;
  int Duration;  // seconds left

  void Update();
  bool IsDone() const { return Duration <= 0; }

  // Ends the offer, pays it and saves. It pays only once, but also if the time ran out during the advertisement.
  void GetReward();

 private:
  PlayerRes& res_;
  bool isPaid_ = false;
};

class PlayerPush {
 public:
  static constexpr int PushInterval = 1200;  // seconds
  static constexpr int unlockStage = 3;      // Countdowns run only once this chapter is reached.

  explicit PlayerPush(Player& player) : player_(player) {}

  void Init();  // sets up a new profile
  void read(const PlayerSave& from);
  void write(PlayerSave& to) const;
  void Update();
  void moveBack(std::int64_t seconds);  // keeps the wait for the next offer when the clock is set back

  void TryToPushGift();     // makes an offer if one is due and none is on show
  bool isTooEarly() const;  // there are gifts, but the player has reached none of their chapters

  // The offers on show. A screen that shows one shares it, because it may end at any time.
  const std::vector<std::shared_ptr<game::PushGift>>& PushGifts() const { return gifts_; }

  struct Hooks {
    engine::Callbacks<const game::PushGift&> offered;  // the gift's button and panel should appear
    engine::Callbacks<> removed;                       // an offer was taken or has run out
  };
  Hooks hooks;

 private:
  const ResPushGift* drawGift() const;

  Player& player_;
  std::vector<std::shared_ptr<game::PushGift>> gifts_;
  std::int64_t lastPushTick_ = 0;
  std::int64_t dailyPushTick_ = 0;  // the time from which the next day's first offer is due
  bool dayPushDone_ = false;
};

}  // namespace game
