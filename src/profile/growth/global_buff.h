// The five buffs that the player charges by watching advertisements. They apply in every run. Four raise the
// hero's attributes. The fifth, game speed, runs while all of those four do. Owned by the Player.
#pragma once

#include <array>
#include <vector>

#include "engine/core/callbacks.h"
#include "profile/growth/gbuff.h"

namespace game {

struct PlayerSave;

class GlobalBuff {
 public:
  // The fields of the record that hold each buff, in the order of GBuffType.
  struct SavedFields {
    int PlayerSave::*level, PlayerSave::*exp, PlayerSave::*secCounter, PlayerSave::*charge;
  };
  static const std::array<SavedFields, 5> savedFields;

  GlobalBuff() = default;
  GlobalBuff(const GlobalBuff&) = delete;
  GlobalBuff& operator=(const GlobalBuff&) = delete;

  void Init();                        // sets up a new profile
  void read(const PlayerSave& from);  // drains the charge for the time since the save
  void write(PlayerSave& to) const;
  void Update();

  void ChargeBuffTime(GBuffType type, int duration);  // in seconds; doesn't save
  void ActiveBuff(GBuffType type, int seconds);       // the same, but it does nothing for game speed

  // These return 0 before the profile is loaded.
  int GetBuffValue(GBuffType type, bool isReal = false) const;  // in percent; 0 without charge, unless `isReal`
  int GetBuffTime(GBuffType type) const;                        // seconds left, or GBuff::permanentCharge
  int GetBuffLevel(GBuffType type) const;
  float GetBuffLevelDuration(GBuffType type) const;  // the progress to the next level, from 0 to 1

  // The player chooses the game speed among the values of all its levels.
  int GetGlobalTimeScale() const;  // the bonus in percent; 0 without charge
  void SetGlobalTimeIndex(int index);
  int GetGlobalTimeIndex() const { return timeIndex_; }
  int GetTimeIndexByValue(int value) const;  // 0 if there is no such speed
  int GetTimeLevelsCount() const { return static_cast<int>(timeLevels_.size()); }

  struct Hooks {
    engine::Callbacks<> attributesChanged;  // during a run, a buff of the hero has started, ended or grown
  };
  Hooks hooks;

 private:
  const GBuff* find(GBuffType type) const;
  void add(const GBuff::State& state);
  void InitTime();
  int shortestCharge() const;  // of the four buffs that raise attributes
  void chargeGameSpeed();
  void reapply(GBuffType type) const;
  void setTimerBonus() const;

  std::vector<GBuff> gbuffs_;  // in the order of GBuffType
  std::vector<int> timeLevels_;
  int timeIndex_ = -1;
};

}  // namespace game
