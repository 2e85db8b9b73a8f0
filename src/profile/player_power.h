// Stamina, which a run costs. It refills in real time, also while the game is closed. Rewards may raise it beyond
// the limit of the refill. It never saves the profile by itself. Owned by the Player.
#pragma once

#include <cstdint>

namespace game {

struct PlayerSave;

class PlayerPower {
 public:
  static constexpr int MaxPowerValue = 30;
  static constexpr int PowerRegenRate = 300;  // seconds per point

  void Init();                        // sets up a new profile
  void read(const PlayerSave& from);  // adds the points that have come due since, without events
  void write(PlayerSave& to) const;
  void Update();
  void moveBack(std::int64_t seconds);  // keeps the countdowns as they were before the clock was set back

  int PowerValue() const { return value_; }
  void AddPower(int value);
  bool RemovePower(int value);  // returns false and changes nothing if there is not enough

  // The seconds until the next point and until the limit. Both are 0 at the limit and above it.
  std::int64_t TickTillNextRefill() const { return isFull() ? 0 : tillNextRefill_; }
  std::int64_t TickTillFullRefill() const;

 private:
  bool isFull() const { return value_ >= MaxPowerValue; }
  bool refillOnePoint();
  void countDown();
  void postChange() const;

  int value_ = 0;
  std::int64_t lastUpdateTick_ = 0;  // the time from which the next point is counted
  std::int64_t lastCheck_ = 0;
  std::int64_t tillNextRefill_ = 0;
};

}  // namespace game
