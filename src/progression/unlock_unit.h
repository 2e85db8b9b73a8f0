// One feature of the screens that opens as the player wins chapters, made from its row of ResGameUnlock. Owned by
// the UnlockManager.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/core/math.h"
#include "engine/scene/ref.h"
#include "framework/tables/rows/offer_tables.h"

namespace game {

class GameUnlockButtonComp;

class UnlockUnit {
 public:
  explicit UnlockUnit(const ResGameUnlock& row);

  void JudgeIsUnlock();
  bool IsEqualConditionType(ResUnlockConditionType type) const { return UnlockConfig.unlockConditionType == type; }
  // Returns the chapter whose victory opens the feature, or nothing if it has no such condition.
  std::optional<int> stage() const;

  bool IsUnlock = false;
  const ResGameUnlock& UnlockConfig;
  std::string LockTipStr;    // shown when the locked feature's button is pressed
  std::string UnlockTipStr;  // shown when the feature is announced

  // The feature's button sets these, so that the announcement's icon can fly to it.
  engine::Vec2 UIPosToScreenPos{0, 0};
  engine::Ref<GameUnlockButtonComp> ButtonComp;
};

namespace UnlockCondition {

// A feature is open once its chapter has been won, or from the start if it needs none.
bool GetIsUnlock(const UnlockUnit& subject);

}  // namespace UnlockCondition

namespace GameUnlockUtils {

// Returns the name of a condition type, for the people who author the table.
constexpr std::string_view EnumToCh(ResUnlockConditionType type) {
  return type == ResUnlockConditionType::Stage ? "通关卡章节" : "无";
}

}  // namespace GameUnlockUtils
}  // namespace game
