#include "screens/tutorial/guide_manager.h"

#include <algorithm>
#include <cmath>
#include <string>
#include <utility>

#include "actors/actor_manager.h"
#include "actors/ai/player_ai.h"
#include "actors/base_actor.h"
#include "combat/interactables/base_interactable.h"
#include "combat/interactables/interactable_manager.h"
#include "engine/core/log.h"
#include "engine/input/input.h"
#include "framework/event_system.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "framework/input/input_manager.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/guide_tables.h"
#include "framework/timer.h"
#include "framework/vor_log.h"
#include "profile/player.h"
#include "screens/tutorial/guide_click_target_comp.h"
#include "screens/tutorial/guide_panel.h"
#include "screens/tutorial/guide_permanent_panel.h"
#include "services/data_report.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"
#include "world/stage/stage_manager.h"

namespace game {
namespace {

// The steps of the first battle that do more than show a text.
constexpr GuideStep showMarker{1, 1}, walk{1, 2}, roll{3, 1}, takeCard{4, 2}, useSkill{5, 1};

void showArrows(const engine::Object& part) {
  if (part.name().find("Wayfinding point_2") != std::string::npos)
    if (engine::Object* arrow = part.child("Fx_guide_endGuideMove")) arrow->setActive(true);
  for (const engine::Object* child : part.children()) showArrows(*child);
}

void showMarkerArrows() {
  constexpr int marker = 10002;
  const BaseInteractable* found = GameManager::Instance().InteractableManager->GetInteractableByResID(marker);
  if (found) showArrows(*found->EntityGO.get());
}

BaseActor* playerActor() { return GameManager::Instance().ActorManager->PlayerActor(); }

void endLesson(ActorEntrance::TutorialStep lesson) {
  if (BaseActor* actor = playerActor()) actor->entrance.endTutorialStep(lesson);
}

// Whoever has answered with a key that doesn't walk is led on by auto battle.
void walkWithoutStick() {
  const BaseActor* hero = playerActor();
  if (!hero || InputManager::Instance().GetAxes(InputID::MoveStick0) != engine::Vec2(0, 0)) return;
  endLesson(ActorEntrance::TutorialStep::Move);
  hero->PlayerAI->ChangePlayerAIState(PlayerAIState::OutRoom);
}

// The InputManager has left out the key, because game time was still stopped. It will read a stick that is out
// once more.
void rollWithoutStick() {
  const engine::Vec2 stick = UIManager::Instance().input().stick(engine::Stick::Right);
  if (glm::length(stick) > engine::Input::flickReach) return;
  InputManager::Instance().SendEventToActor(CommandID::Roll, UseCmdDataType::None, {0, 0, 0});
}

// Auto battle and the global buffs have their buttons in the fight.
bool isTaughtInFight(int chapter) {
  return chapter == GuideManager::OutBattleInitGuideChapterID || chapter == GameConfig::GuideGlobalBuffChapterID;
}

bool isMarker(const ResGuide& row) { return row.isModifyGuideData && row.passStageID > 0; }

}  // namespace

// --- queries

bool GuideManager::IsInGuiding() const {
  const UIManager& ui = UIManager::Instance();
  return ui.UIisOpen(PanelType::GuidePanel) || ui.UIisOpen(PanelType::BreakGuidePanel);
}

bool GuideManager::IsInNewbieBattlGuide() const { return GameManager::Instance().Player->maxStage() == 0; }

bool GuideManager::isAskingToWalk() const { return current_ == walk; }
bool GuideManager::isAskingToAct() const { return current_ == roll || current_ == useSkill; }

bool GuideManager::opensControls() const {
  const GameManager& game = GameManager::Instance();
  return isLeadingFirstBattle() && game.StageManager->hasStage() && game.Player->run.level == 1;
}

bool GuideManager::IsInGuideTheStep(const std::vector<int>& chapterIDs, const std::vector<int>& stepIDs) const {
  for (std::size_t i = 0; i < std::min(chapterIDs.size(), stepIDs.size()); ++i)
    if (IsInGuideTheStep(chapterIDs[i], stepIDs[i])) return true;
  return false;
}

bool GuideManager::IsInGuideTheStep(const GuideClickTargetComp* target) const {
  return !isFinished_ && target && IsInGuideTheStep(target->ChapterIDs, target->StepIDs);
}

bool GuideManager::IsInGuideTheStep(const engine::Object* target) const {
  return target && IsInGuideTheStep(target->get<GuideClickTargetComp>());
}

// --- targets

void GuideManager::AddGuideClickTargetComp(GuideClickTargetComp& target) {
  if (std::ranges::find(targets_, &target, &engine::Ref<GuideClickTargetComp>::get) == targets_.end())
    targets_.emplace_back(&target);
}

void GuideManager::removeGuideClickTargetComp(const GuideClickTargetComp& target) {
  std::erase_if(targets_, [&](const auto& known) { return !known || known.get() == &target; });
}

void GuideManager::FindGuideClickTarget() {
  target_ = {};
  for (const engine::Ref<GuideClickTargetComp>& one : targets_) {
    if (!IsInGuideTheStep(one.get())) continue;
    if (!target_)
      target_ = one;
    else
      engine::logError("错误填写: 重复填写了 guideGO [{}], GuideClickTarget [{}]", one->object().name(),
                       target_->object().name());
  }
}

// --- the current step

const ResGuide* GuideManager::currentRow() const {
  const auto* table = ResourcesManager::Instance().SOLoader.GetSO<ResGuideSO>();
  return table ? table->find(current_.chapter, current_.step) : nullptr;
}

void GuideManager::SetCurGuideData(int chapterID, int stepID) {
  if (!ResourcesManager::Instance().IsExistTheChapterIDResGuide(chapterID)) return;
  current_ = {chapterID, stepID};
  SetCurGuideData();
}

void GuideManager::SetCurGuideData() {
  waited_ = 0;
  const ResGuide* row = ResourcesManager::Instance().GetResGuideConfig(current_.chapter, current_.step);
  if (!row) {
    target_ = {};
    if (!IsInNewbieBattlGuide()) FinishAllGuide();  // The first battle goes on with its next chapter.
    return;
  }
  delay_ = std::max(row->delayShowTime, GameConfig::BreakGuideDuration);
  FindGuideClickTarget();
}

void GuideManager::ShowGuideUI(bool isEndChapterShowChooseLevelUI) {
  isEndChapterShowChooseLevelUI_ = isEndChapterShowChooseLevelUI_ || isEndChapterShowChooseLevelUI;
  const ResGuide* row = currentRow();
  if (isFinished_ || !row) return;
  GuideStart(*row);
  UIManager& ui = UIManager::Instance();
  if (isMarker(*row)) {
    ui.CloseUI(PanelType::GuidePanel);
    return ClickGuideMaskFunc();
  }
  auto* panel = ui.GetUI<GuidePanel>(PanelType::GuidePanel);
  if (!panel) return;
  ui.PushUI(PanelType::GuidePanel);
  panel->SetCurGuideInfo(*row);
  panel->SetGuideTarget(target_.get());
}

void GuideManager::GuideStart(const ResGuide& row) {
  engine::logWarning("引导开始: 现在到了== [{} - {}] ", current_.chapter, current_.step);
  // Only now: other steps need no target, and that of a later step may still be to come.
  const bool isPointing =
      row.guideHighlightType == GuideHighlightType::Rect || row.guideHighlightType == GuideHighlightType::Circle;
  if (isPointing && !target_)
    VorLog::Overall().LogWarning("没有检测到对应目标: CurChapterID [{}], CurStepID [{}]", current_.chapter,
                                 current_.step);
  if (const BaseActor* actor = playerActor(); actor && current_ == roll)
    SetDragGuideInfo(row, actor->targeting.GetOffsetEnemyAngle());
  if (current_ == walk) EventSystem::Instance().PostEvent(EventType::ShowGuideMoveStick);
  if (current_ == showMarker) showMarkerArrows();
  if (current_.chapter > takeCard.chapter && IsInNewbieBattlGuide())
    EventSystem::Instance().PostEvent(EventType::ShowSkillSlots);
  UIManager::Instance().CloseUI(PanelType::GuidePermanentPanel);
}

// The finger shows a drag of the row's length.
void GuideManager::SetDragGuideInfo(const ResGuide& row, float offsetAngle) const {
  auto* panel = UIManager::Instance().GetUI<GuidePanel>(PanelType::GuidePanel);
  const float angle = glm::radians(offsetAngle), length = row.hlRangeArgs.empty() ? 0 : row.hlRangeArgs[0];
  if (panel) panel->SetGuideDragDiffPos(engine::Vec2(std::cos(angle), -std::sin(angle)) * length);
}

void GuideManager::GuideEnd(const ResGuide& row) {
  engine::logWarning("引导结束: 现在结束 == [{} - {}] ", current_.chapter, current_.step);
  DataReport::Instance().ReportNewbieGuide(current_.chapter, current_.step);
  if (current_ == useSkill) endLesson(ActorEntrance::TutorialStep::UseSkill);
  if (current_ == takeCard) EventSystem::Instance().PostEvent(EventType::ShowSkillSlots);
  if (current_ == roll) endLesson(ActorEntrance::TutorialStep::Roll);
  if (row.isContinuePermanentGuide) {
    UIManager& ui = UIManager::Instance();
    ui.PushUI(PanelType::GuidePermanentPanel);
    if (const auto* panel = ui.GetUI<GuidePermanentPanel>(PanelType::GuidePermanentPanel))
      panel->SetPermanentInfo(row.guideText, row.guideTextPosY);
  }
  if (row.isAllScreenReciveClick && target_ && target_->isShown()) target_->InvokeTargetBtnOldUpEvent();
}

// --- from step to step

// In the first battle, the next step of a chapter is shown at once. Between the runs, a step begins when its
// target is shown; that of the next step may be there already, and so may that of the chapter after the first one.
void GuideManager::ClickGuideMaskFunc() {
  engine::logInfo("GuideManager.ClickGuideMaskFunc !");
  const ResourcesManager& tables = ResourcesManager::Instance();
  UIManager& ui = UIManager::Instance();
  const ResGuide* row = currentRow();
  if (isFinished_ || !row) return ui.CloseUI(PanelType::GuidePanel);

  const GuideStep done = current_;
  const bool isInBattle = IsInNewbieBattlGuide(), isLast = tables.IsTheLastOneStep(done.chapter, done.step);
  GuideEnd(*row);
  if (!isInBattle || isLast) ui.CloseUI(PanelType::GuidePanel);
  isLast ? FinishCurChapterGuide() : SetCurGuideData(done.chapter, done.step + 1);
  if (isInBattle && !isLast) ShowGuideUI(false);
  if (!isInBattle && target_ && (!isLast || current_.chapter == OutBattleInitGuideChapterID + 1))
    target_->StartGuide();
  SaveGuideData();
}

void GuideManager::skipChapter() {
  FinishCurChapterGuide();
  SaveGuideData();
}

void GuideManager::InvokeClickTargetEvent(const engine::Object* target) {
  if (IsInGuideTheStep(target)) ClickGuideMaskFunc();
}

// Some buttons act on the press, and others on the release.
void GuideManager::answerWithoutFinger() {
  const GuideStep asked = current_;
  const ResGuide* row = currentRow();
  auto* button = target_ ? target_->object().get<BaseButton>() : nullptr;
  if (row && !row->isAllScreenReciveClick && row->passGuideWay == PassGuideWay::Click && button &&
      target_->isUsable()) {
    button->OnButtonDownEvent();
    button->OnButtonUpEvent();
  }
  if (current_ == asked) ClickGuideMaskFunc();
  if (asked == walk) walkWithoutStick();
  if (asked == roll) rollWithoutStick();
}

void GuideManager::FinishCurChapterGuide() {
  if (current_.chapter == maxChapter_) return FinishAllGuide();
  SetCurGuideData(current_.chapter + 1, 0);
  if (!std::exchange(isEndChapterShowChooseLevelUI_, false)) return;
  UIManager::Instance().PushUI(PanelType::StartChooseLevel);
}

void GuideManager::FinishAllGuide() {
  EventSystem::Instance().PostEvent(EventType::ShowGlobalBuffBtn);
  isFinished_ = true;
  SaveGuideData();
}

// A step in the middle of a chapter may wait for a button that never comes back: that of a box which is already
// empty, or of a hero who is already free. The tutorial then goes on without it, but not while a fight hides the
// screens that it explains.
void GuideManager::Update() {
  if (isFinished_ || current_.chapter < OutBattleInitGuideChapterID || IsInNewbieBattlGuide()) return;
  const bool isAtHome = UIManager::Instance().UIisOpen(PanelType::StartChooseLevel);
  if (!isAtHome && !isTaughtInFight(current_.chapter)) return;
  const bool isRepeated = isAtHome && current_.chapter == repeated_.chapter;
  const float patience = isRepeated && current_.step < repeated_.step ? 1 : 6;
  const bool hasBegun =
      isRepeated || current_.step > ResourcesManager::Instance().GetTheChapterStartStepID(current_.chapter);
  const bool isToBeSeen = target_ && target_->isShown();
  waited_ = hasBegun && !isToBeSeen ? waited_ + Timer::Instance().frameTime() : 0;
  if (waited_ > patience) ClickGuideMaskFunc();
}

void GuideManager::SaveGuideData() const {
  GameManager::Instance().Player->SaveGuideData(current_.chapter, current_.step, isFinished_);
}

}  // namespace game
