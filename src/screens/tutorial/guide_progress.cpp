// Where the tutorial goes on: when a profile is loaded, when a run begins and when the first battle is won.
#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "framework/event_system.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/guide_tables.h"
#include "framework/tables/rows/text_tables.h"
#include "profile/player.h"
#include "screens/tutorial/guide_manager.h"
#include "ui/ui_manager.h"
#include "world/stage/stage_manager.h"

namespace game {
namespace {

constexpr int chapterOfAutoBattle = 100;  // Its button can only be seen after a fight, not on the start screen.
constexpr int chapterOfSecondWeapon = 103;

int maxStage() { return GameManager::Instance().Player->maxStage(); }

// A chapter whose first row is a marker belongs to a stage. Returns null for any other chapter.
const ResGuide* markerOf(int chapter) {
  const auto* table = ResourcesManager::Instance().SOLoader.GetSO<ResGuideSO>();
  const ResGuide* first = table ? table->find(chapter, 0) : nullptr;
  return first && first->isModifyGuideData ? first : nullptr;
}

}  // namespace

void GuideManager::Init() {
  const ResourcesManager& tables = ResourcesManager::Instance();
  const Player& player = *GameManager::Instance().Player;
  current_ = {};
  maxChapter_ = maxStep_ = 0;
  tables.SetMaxGuideIDs(maxChapter_, maxStep_);
  const auto* table = tables.SOLoader.GetSO<ResGuideSO>();
  isFinished_ = player.IsFinishGuide() || !table || table->rows().empty();
  if (isFinished_) return EventSystem::Instance().PostEvent(EventType::ShowGlobalBuffBtn);
  SetCurGuideData(player.CurGuideChapterID(), player.CurGuideStepID());
  if (!IsInNewbieBattlGuide() && !isFinished_) restore();
}

void GuideManager::restore() {
  if (!GameConfig::Instance().DebugOpenOutBattleGuide || current_ == GuideStep{maxChapter_, maxStep_})
    return FinishAllGuide();
  if (current_.chapter < OutBattleInitGuideChapterID) {
    SetCurGuideData(OutBattleInitGuideChapterID, 0);
    return SaveGuideData();
  }
  if (current_.chapter == GameConfig::GuideGlobalBuffChapterID) {
    constexpr int lastStep = 2;
    if (current_.step < lastStep) {
      SetCurGuideData(current_.chapter, 0);
      return SaveGuideData();
    }
    EventSystem::Instance().PostEvent(EventType::ShowGlobalBuffBtn);
  }

  const ResourcesManager& tables = ResourcesManager::Instance();
  int from = current_.chapter;
  if (!tables.IsTheChapterAllModify(from)) {
    restoreWithinChapter();
    from = current_.chapter;
  } else if (const ResGuide* row = currentRow(); row && row->passStageID < maxStage()) {
    ++from;  // Its stage is passed, and it has nothing to show.
  } else {
    return SetCurGuideData(from - 1, tables.GetTheChapterStartStepID(from - 1));
  }

  const GuideStep newest = GetNewestGuideChapterID(from);
  if (newest.chapter > maxChapter_) return FinishAllGuide();
  if (newest.chapter != current_.chapter) SetCurGuideData(newest.chapter, newest.step);
  SaveGuideData();
}

// A chapter that was interrupted starts again, unless the next one is due.
void GuideManager::restoreWithinChapter() {
  const ResourcesManager& tables = ResourcesManager::Instance();
  const int chapter = current_.chapter, next = chapter + 1;
  const auto start = [&](int which) { SetCurGuideData(which, tables.GetTheChapterStartStepID(which)); };
  const bool hasSecondWeapon = GameManager::Instance().Player->Weapon.IsWeaponUnlocked(Weapon::sword);
  const bool isPointless = chapter == chapterOfAutoBattle || (chapter == chapterOfSecondWeapon && hasSecondWeapon);
  if (isPointless && next <= maxChapter_) return start(next);

  if (current_.step > tables.GetTheChapterStartStepID(chapter)) repeated_ = current_;
  if (!tables.IsTheLastOneStep(chapter, current_.step)) {
    const ResGuide* row = currentRow();
    const bool isAhead = row && row->isModifyGuideData && row->passStageID >= maxStage();
    if (isAhead) return;
    return start(chapter);
  }
  const ResGuide* marker = markerOf(next);
  const bool isNextDue = marker && marker->passStageID < maxStage() && !tables.IsTheChapterAllModify(next);
  start(isNextDue ? next : chapter);
}

// Returns the chapter that the tutorial should be in, and the step at which it begins there. A chapter whose stage
// was passed long ago is left out.
GuideStep GuideManager::GetNewestGuideChapterID(int from) const {
  const ResourcesManager& tables = ResourcesManager::Instance();
  for (int chapter = from; chapter <= maxChapter_ && maxChapter_ >= maxStage(); ++chapter) {
    const ResGuide* marker = markerOf(chapter);
    const bool isPassed = !marker || marker->passStageID < maxStage();
    if (isPassed && tables.IsTheChapterAllModify(chapter)) continue;  // It has nothing to show.
    const int start = tables.GetTheChapterStartStepID(chapter);
    if (!marker || marker->passStageID <= 0 || maxStage() == marker->passStageID + 1) return {chapter, start};
    if (maxStage() <= marker->passStageID) return {chapter, 0};
  }
  return {maxChapter_ + 1, 0};
}

// --- the beginning and the end of a run

void GuideManager::EnterFromBattleLoadFinish() {
  const GameManager& game = GameManager::Instance();
  const Player& player = *game.Player;
  BaseActor* hero = game.ActorManager->PlayerActor();
  if (!hero || !game.StageManager->hasStage()) return;
  if (IsInNewbieBattlGuide()) return enterFirstBattle(*hero);
  if (player.run.level != 1) return;

  const auto dialogue = ResourcesManager::Instance().GetDialogueListByChapterLevel(player.stage(), 1);
  if (!dialogue.empty()) {
    if (!player.IsFinishedDialogID(dialogue.front()->id)) hero->entrance.StartGuideSlient();
  } else if (!isFinished_ && IsInGuideTheStep(GameConfig::GuideGlobalBuffChapterID, 0)) {
    EventSystem::Instance().PostEvent(EventType::ShowGlobalBuffBtn);
    EventSystem::Instance().PostEvent(EventType::ShowGuideGlobalBuff);
  }
}

// Its lessons hand out the stick and the buttons, on level 1.
void GuideManager::enterFirstBattle(BaseActor& hero) const {
  UIManager& ui = UIManager::Instance();
  ui.PushUI(PanelType::MainTopGroup);
  ui.CloseUI(PanelType::GuidePermanentPanel);
  if (opensControls()) {
    ui.CloseUI(PanelType::PlayerMove);
    ui.CloseUI(PanelType::PlayerAttack);
  }
  hero.entrance.StartGuideSlient();
}

void GuideManager::FinishNewbieBattleGuide() {
  if (isFinished_) return;
  SetCurGuideData(OutBattleInitGuideChapterID, 0);
  SaveGuideData();
}

void GuideManager::DebugSetCurGuideData(int chapterID, int stepID) {
  if (!ResourcesManager::Instance().IsExistTheChapterIDResGuide(chapterID)) return;
  current_ = {chapterID, stepID};
  if (const ResGuide* marker = markerOf(chapterID))
    GameManager::Instance().Player->setStage(marker->passStageID + 1);
  SaveGuideData();
}

}  // namespace game
