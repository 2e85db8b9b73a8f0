/*
 * Prepares a feature's tip texts from its table row and judges whether it is open by comparing the
 * chapter it needs with the player's highest one.
 */
#include "progression/unlock_unit.h"

#include "framework/game_manager.h"
#include "framework/text/string_format.h"
#include "profile/player.h"

namespace game {

UnlockUnit::UnlockUnit(const ResGameUnlock& row) : UnlockConfig(row), UnlockTipStr(row.unlockTip) {
  const std::string chapter = row.args.empty() ? "" : std::to_string(row.args.front());
  LockTipStr = ParseTool::ParseUIText(row.lockTipStr, {row.unlockName, row.conditionString, chapter});
  // This reads the player's profile, which must therefore be loaded before a unit is made.
  JudgeIsUnlock();
}

void UnlockUnit::JudgeIsUnlock() { IsUnlock = UnlockCondition::GetIsUnlock(*this); }

std::optional<int> UnlockUnit::stage() const {
  if (!IsEqualConditionType(ResUnlockConditionType::Stage) || UnlockConfig.args.empty()) return std::nullopt;
  return UnlockConfig.args.front();
}

// The highest chapter is the one after the last that was won.
bool UnlockCondition::GetIsUnlock(const UnlockUnit& subject) {
  // A feature that needs chapter 3 stays closed while the highest chapter is 3 and opens at 4.
  const std::optional<int> needed = subject.stage();
  return !needed || GameManager::Instance().Player->maxStage() > *needed;
}

}  // namespace game
