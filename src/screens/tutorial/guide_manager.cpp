#include "screens/tutorial/guide_manager.h"

#include "framework/game_manager.h"
#include "profile/player.h"

namespace game {

void GuideManager::Init() {}

void GuideManager::SetCurGuideData(int chapterID, int stepID) {
  chapter_ = chapterID;
  step_ = stepID;
}

void GuideManager::ShowGuideUI(bool /*isEndChapterShowChooseLevelUI*/) {}

void GuideManager::ClickGuideMaskFunc() {}

bool GuideManager::IsInGuiding() const { return false; }

bool GuideManager::IsInNewbieBattlGuide() const { return GameManager::Instance().Player->maxStage() == 0; }

}  // namespace game
