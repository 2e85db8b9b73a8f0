// Leads a newcomer through the rows of ResGuide, one step after the other: first through the whole first battle,
// in which the level's triggers start the steps, and then, from the chapter OutBattleInitGuideChapterID on,
// through the screens between the runs, where a step begins when the GuideClickTargetComp that it waits for is
// shown. Game time is stopped while the GuidePanel shows a step. The progress is part of the profile. Owned by the
// running game.
//
// guide_manager.cpp walks from step to step, and guide_progress.cpp decides where a profile goes on.
#pragma once

#include <array>
#include <vector>

#include "engine/scene/ref.h"
#include "framework/current.h"
#include "ui/panels/panel_type.h"

namespace game {

class BaseActor;
class GuideClickTargetComp;
struct ResGuide;

struct GuideStep {
  int chapter = 0, step = 0;
  friend bool operator==(const GuideStep&, const GuideStep&) = default;
};

class GuideManager : public Current<GuideManager> {
 public:
  static constexpr int OutBattleInitGuideChapterID = 100;
  static constexpr std::array InNewbieBattleForbidePushPanels = {
      PanelType::MainMiddleGroup, PanelType::MainBottomGroup, PanelType::ChapterState};

  // --- progress ---
  void Init();                       // restores it; call once the profile is loaded
  void EnterFromBattleLoadFinish();  // call when the chapter card has gone
  void FinishNewbieBattleGuide();    // the first battle is won
  void FinishAllGuide();             // for good, and saved
  void Update();                     // once per frame
  void SetIsInPanelLoading(bool isIn) { isInPanelLoading_ = isIn; }

  // --- steps ---
  void SetCurGuideData(int chapterID, int stepID);            // does nothing if the table doesn't have the chapter
  void SetCurGuideData();                                     // reads the current step again
  void ShowGuideUI(bool isEndChapterShowChooseLevelUI);       // true: the chapter's end opens the start screen
  void ClickGuideMaskFunc();                                  // completes the current step
  void InvokeClickTargetEvent(const engine::Object* target);  // does so if the step waits for this target
  void skipChapter();                                         // goes on to the next one, without showing it
  void answerWithoutFinger();  // does what the step asks for, for a player with keys or a controller
  void DebugSetCurGuideData(int chapterID, int stepID);

  // --- queries ---
  bool IsInGuiding() const;  // a step is on the screen, or about to be
  bool IsInNewbieBattlGuide() const;
  bool isLeadingFirstBattle() const { return IsInNewbieBattlGuide() && !isFinished_; }
  bool isAskingToWalk() const;
  bool isAskingToAct() const;  // The step is over once the hero has rolled, or cast his skill.
  bool opensControls() const;  // in this level the tutorial itself hands out the stick and the buttons
  bool IsInPanelLoading() const { return isInPanelLoading_; }
  bool IsFinishGuide() const { return isFinished_; }
  GuideStep currentStep() const { return current_; }
  int CurGuideChapterID() const { return current_.chapter; }
  int CurGuideStepID() const { return current_.step; }
  float CurGuideDelayTime() const { return delay_; }
  bool IsInGuideTheStep(int chapterID, int stepID) const { return current_ == GuideStep{chapterID, stepID}; }
  bool IsInGuideTheStep(const std::vector<int>& chapterIDs, const std::vector<int>& stepIDs) const;
  // Whether the step waits for this target. Never, once the tutorial is finished.
  bool IsInGuideTheStep(const GuideClickTargetComp* target) const;
  bool IsInGuideTheStep(const engine::Object* target) const;

  // Targets are known from their creation to their destruction.
  void AddGuideClickTargetComp(GuideClickTargetComp& target);
  void removeGuideClickTargetComp(const GuideClickTargetComp& target);

 private:
  const ResGuide* currentRow() const;  // null if the table has no such step
  void FindGuideClickTarget();
  void GuideStart(const ResGuide& row);
  void GuideEnd(const ResGuide& row);
  void SetDragGuideInfo(const ResGuide& row, float offsetAngle) const;
  void FinishCurChapterGuide();
  void SaveGuideData() const;

  void enterFirstBattle(BaseActor& hero) const;
  void restore();
  void restoreWithinChapter();
  GuideStep GetNewestGuideChapterID(int from) const;

  GuideStep current_;
  float delay_ = 0;  // seconds from the target's appearance until the step is shown
  bool isFinished_ = false;
  bool isInPanelLoading_ = false;
  bool isEndChapterShowChooseLevelUI_ = false;
  float waited_ = 0;                  // seconds in which no target of the current step was to be seen
  GuideStep repeated_{-1, -1};        // the game was closed at this step, so its chapter begins once more
  int maxChapter_ = 0, maxStep_ = 0;  // the last step of the table
  std::vector<engine::Ref<GuideClickTargetComp>> targets_;
  engine::Ref<GuideClickTargetComp> target_;  // of the current step
};

}  // namespace game
