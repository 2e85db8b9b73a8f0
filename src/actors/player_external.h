// How long each attacker warns the player, by the attacker's uid.
#pragma once

#include <algorithm>
#include <map>

namespace game {

struct PlayerExternal {
  float MaxWaringTimeSecond = 0;  // the longest of them
  std::map<int, float> PlayerWarningTimeSecond;

  void SetWarningTime(int uid, float timeSecond) {
    PlayerWarningTimeSecond[uid] = timeSecond;
    MaxWaringTimeSecond = 0;
    for (const auto& [other, time] : PlayerWarningTimeSecond)
      MaxWaringTimeSecond = std::max(MaxWaringTimeSecond, time);
  }
  void Clear() { *this = {}; }
};

}  // namespace game
