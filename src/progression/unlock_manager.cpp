/*
 * Keeps a unit for each row of ResGameUnlock and refreshes their open state in Update(). After a
 * victory it clears the previous announcements, collects pointers to the units whose chapter was
 * won, sorts them, and takes the tutorial from the first that names one.
 */
#include "progression/unlock_manager.h"

#include <algorithm>

#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "profile/player.h"

namespace game {

void UnlockManager::Init() {
  // The announcements point into unlockUnits_, so they must go before the units do.
  ClearUnlockTipUnits();
  unlockUnits_.clear();
  if (const auto* table = ResourcesManager::Instance().SOLoader.GetSO<ResGameUnlockSO>())
    for (const ResGameUnlock& row : table->rows()) unlockUnits_.emplace_back(row);
}

void UnlockManager::Update() {
  for (UnlockUnit& unit : unlockUnits_) unit.JudgeIsUnlock();
}

UnlockUnit* UnlockManager::GetUnlockUnitByID(int id) {
  const auto found =
      std::ranges::find(unlockUnits_, id, [](const UnlockUnit& unit) { return unit.UnlockConfig.id; });
  return found == unlockUnits_.end() ? nullptr : &*found;
}

// The first battle opens two chapters at once, so it announces the features of chapter 1, and chapter 1 itself
// announces none.
void UnlockManager::GetUnlockUnitsByStageID(int preMaxStageID) {
  ClearUnlockTipUnits();
  const Player& player = *GameManager::Instance().Player;
  const int played = player.CurStage;
  // A win of chapter 3 that raises the highest from 3 to 4 announces 3. Winning chapter 2 again
  // with 4 as the highest announces nothing.
  if (preMaxStageID == 0)
    announce(1);
  else if (played != 1 && preMaxStageID == played && player.maxStage() == played + 1)
    announce(played);

  // The list is already sorted, so the lowest orderID with both guide ids decides, and later
  // tutorials are ignored.
  for (const UnlockUnit* unit : UnlockTipUnits) {
    const std::vector<int>& guide = unit->UnlockConfig.excuteGuideIDs;
    if (guide.size() < 2) continue;
    UnlockTipGuideChapterID = guide[0];
    UnlockTipGuideStepID = guide[1];
    return;
  }
}

void UnlockManager::DebugGetUnlockUnitsByStageID(int debugStageID) {
  ClearUnlockTipUnits();
  announce(debugStageID);
}

void UnlockManager::announce(int stage) {
  for (UnlockUnit& unit : unlockUnits_)
    if (unit.stage() == stage) UnlockTipUnits.push_back(&unit);
  // Units with an equal orderID stay in table order.
  std::ranges::stable_sort(UnlockTipUnits, {}, [](const UnlockUnit* unit) { return unit->UnlockConfig.orderID; });
}

void UnlockManager::ClearUnlockTipUnits() {
  UnlockTipUnits.clear();
  CurTipIndex = 0;
  UnlockTipGuideChapterID = UnlockTipGuideStepID = -1;
}

}  // namespace game
