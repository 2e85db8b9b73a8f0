// One global buff. Its charge drains in real time. Time spent charged in a run earns experience and levels, and at
// the highest level the buff is on for good. Owned by GlobalBuff.
#pragma once

#include <cstdint>
#include <functional>
#include <limits>

namespace game {

struct ResGlobalBuff;

enum class GBuffType { DamageEnhance = 0, HurtReduce = 1, Movespeed = 2, Attackspeed = 3, Time = 4 };

class GBuff {
 public:
  static constexpr int secondsPerExp = 60;
  static constexpr int permanentCharge = std::numeric_limits<int>::max();  // at the highest level

  // What is saved.
  struct State {
    int Level = 1;
    int curExp = 0;
    int secCounter = 0;  // seconds of use that have not become experience yet
    int charge = 0;      // in seconds
  };

  static int requiredExp(GBuffType type, const ResGlobalBuff& level);  // to leave the level; 0 at the highest

  // `changed` is called when the effect starts, ends or grows.
  GBuff(GBuffType type, State state, std::function<void()> changed);

  const State& state() const { return state_; }
  int Value() const { return value_; }  // in percent, whether it is charged or not
  bool IsOn() const { return state_.charge > 0; }
  int GetRemainCharge() const;
  float GetLevelDuration() const;  // the progress to the next level, from 0 to 1; 1 at the highest level

  void Charge(int chargeTick, bool overcover);  // adds to the charge, or replaces it if `overcover` is set
  void UpdateForOutgame(std::int64_t seconds) { drain(seconds); }
  void UpdateForIngame(std::int64_t seconds);

 private:
  bool isPermanent() const { return requireExp_ == 0; }
  int drain(std::int64_t seconds);  // returns the seconds of charge used
  void RefreshLevelData();
  void OnLevelup();

  GBuffType type_;
  State state_;
  int value_ = 0;
  int requireExp_ = 0;
  std::function<void()> changed_;
};

}  // namespace game
