// Decides which features of the screens are open, and lists those that a victory has just opened, so that they can
// be announced. Owned by the running game and reached as GameManager::UnlockManager.
#pragma once

#include <vector>

#include "progression/unlock_unit.h"

namespace game {

class UnlockManager {
 public:
  void Init();  // call once the profile is loaded; the units then stay in place until the game ends
  void Update();

  UnlockUnit* GetUnlockUnitByID(int id);  // null if there is no such row

  // Fills the announcements after a victory. `preMaxStageID` is the player's highest chapter before its reward.
  void GetUnlockUnitsByStageID(int preMaxStageID);
  // Fills them with the features that a chapter opens, whatever the profile says, and sets no tutorial.
  void DebugGetUnlockUnitsByStageID(int debugStageID);
  void ClearUnlockTipUnits();
  bool IsHasGuideInfo() const { return UnlockTipGuideChapterID != -1 && UnlockTipGuideStepID != -1; }

  std::vector<UnlockUnit*> UnlockTipUnits;  // the pending announcements, in order
  int CurTipIndex = 0;                      // the one that is shown
  int UnlockTipGuideChapterID = -1;         // the tutorial that starts after them; -1 if there is none
  int UnlockTipGuideStepID = -1;

 private:
  void announce(int stage);

  std::vector<UnlockUnit> unlockUnits_;  // in table order
};

}  // namespace game
