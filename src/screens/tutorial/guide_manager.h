// Leads a newcomer through the rows of ResGuide, one step after the other: first through the whole first battle,
// in which the level's triggers start the steps, and then, from the chapter OutBattleInitGuideChapterID on,
// through the screens between the runs, where a step begins when the GuideClickTargetComp that it waits for is
// shown. Game time is stopped while a step is on the screen. The progress is part of the profile. Owned by the
// running game.
#pragma once

#include "framework/current.h"

namespace game {

class GuideManager : public Current<GuideManager> {
 public:
  static constexpr int OutBattleInitGuideChapterID = 100;

  void Init();  // restores the progress; call once the profile is loaded

  void SetCurGuideData(int chapterID, int stepID);       // does nothing if the table doesn't have the chapter
  void ShowGuideUI(bool isEndChapterShowChooseLevelUI);  // true: the chapter's end opens the start screen
  void ClickGuideMaskFunc();                             // completes the current step

  bool IsInGuiding() const;  // a step is on the screen, or about to be
  bool IsInNewbieBattlGuide() const;

  int CurGuideChapterID() const { return chapter_; }
  int CurGuideStepID() const { return step_; }
  bool IsFinishGuide() const { return isFinished_; }

 private:
  int chapter_ = 0, step_ = 0;
  bool isFinished_ = false;
};

}  // namespace game
