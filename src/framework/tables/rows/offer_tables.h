// The tables of gift offers and of the features that unlock as the player progresses.
#pragma once

#include <string>
#include <vector>

#include "engine/data/fields_fwd.h"
#include "framework/tables/table.h"

namespace game {

// Within a group, the game offers the gift with the highest `stage` that the player has reached.
struct ResPushGift {
  static constexpr std::string_view table = "ResPushGift";
  static const engine::Fields& fields();

  int id = 0;
  std::string name;
  std::string icon, showIcon;
  int desc = 0;
  std::string quality;
  int stage = 0;
  std::vector<int> reward = {0, 0, 0, 0};
  int styleID = 0;
  int duration = 0;
  int group = 0;
};
using ResPushGiftSO = Table<ResPushGift, &ResPushGift::id>;

enum class ResUnlockConditionType { None = 0, Stage = 1 };

struct ResGameUnlock {
  static constexpr std::string_view table = "ResGameUnlock";
  static const engine::Fields& fields();

  int id = 0;
  std::string unlockName;
  ResUnlockConditionType unlockConditionType = ResUnlockConditionType::None;
  std::string conditionString;
  std::vector<int> excuteGuideIDs;
  std::vector<int> args;
  int orderID = 0;
  std::string unlockIconPath;
  std::string unlockTip, lockTipStr;
};
using ResGameUnlockSO = Table<ResGameUnlock, &ResGameUnlock::id>;

}  // namespace game
