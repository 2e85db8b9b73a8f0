/*
 * Takes a run from level to level. A change waits in wanted_ until serveChange takes it; then, as
 * at the start of a run, changeStage replaces the stage, picks a row of the chapter if needed, has
 * the level checked and only then loads it. A level with faults ends the run instead. The chapter,
 * the level and the ids of the row are kept here, and publishRun copies the level, the seed and
 * the HP to the player's run.
 */
#include "world/stage/stage_manager.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/core/log.h"
#include "framework/event_system.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "framework/timer.h"
#include "framework/util/vector_utils.h"
#include "profile/player.h"
#include "services/data_report.h"
#include "ui/ui_manager.h"
#include "world/rooms/rooms_manager.h"
#include "world/route/weighted_draw.h"
#include "world/stage/level_check.h"

namespace game {
namespace {

constexpr int forestMonsterConfigID = 1001;

RoomUtility& roomUtility() { return GameManager::Instance().RoomManager->utility; }

}  // namespace

// --- the run

bool StageManager::StartStage(int firstLevel, int seed) {
  const auto last = ResourcesManager::Instance().GetMaxChapterAndLevelByResChapter();
  maxChapter = last.chapter;
  maxLevelInMaxChapter = last.level;
  wanted_.reset();
  levelEndedInFrame_.reset();
  // The seed must be set before changeStage, which publishes it and loads the level.
  roomUtility().CreateRandom(seed);
  return changeStage(GameManager::Instance().Player->stage(), firstLevel);
}

void StageManager::Update() {
  if (!curStage_) return;
  curStage_->Update();
  publishRun();
}

void StageManager::ClearStage() {
  // A change that still waits is dropped, or it could be served to a later stage.
  wanted_.reset();
  if (curStage_) curStage_->ClearAll();
  curStage_.reset();
}

void StageManager::publishRun() const {
  const GameManager& game = GameManager::Instance();
  RunState& run = game.Player->run;
  run.level = level;
  run.levels = levelRangeInChapter.y;
  run.seed = roomUtility().levelRandom().seed();
  // Without a hero the run keeps the HP of the last call.
  if (const BaseActor* hero = game.ActorManager->PlayerActor()) run.HP = hero->data.CurHp;
}

// --- changing the level

bool StageManager::ChangeLevel(int changeLevel, bool isToggleToChooseLevel) {
  if (!curStage_) return true;
  const std::int64_t frame = Timer::Instance().frame();
  // Ending a level counts once, even if it is called again in the same frame or while a change
  // waits. A repeated call gets the same answer: if level 10 is the last and the first call moved
  // to 11, both return true.
  if (wanted_ || levelEndedInFrame_ == frame) return level > levelRangeInChapter.y;
  levelEndedInFrame_ = frame;

  DataReport::Instance().ReportLevelComplete();
  level = changeLevel;
  // Has to come before the saves below, so that they find the new number in the run.
  publishRun();
  if (level > levelRangeInChapter.y) {
    if (isToggleToChooseLevel) UIManager::Instance().PushUI(PanelType::StartChooseLevel);
    return true;
  }
  Player& player = *GameManager::Instance().Player;
  player.QuickSave.Save(player);  // the new level's number, with the old level's seed
  player.Loot.begin();
  player.Save();
  ChangeStageAndLevel(chapter, level);
  return false;
}

void StageManager::ChangeStageAndLevelWithLoadingUI(int chapterID, int levelID) {
  UIManager::Instance().AddExtraPush(PanelType::GameSceneLoad);
  ChangeStageAndLevel(chapterID, levelID);
}

void StageManager::replayTheLastLevel() {
  // Acts only past the last level of the last chapter. If that is level 10 of chapter 5, then
  // level 11 of chapter 5 becomes level 1, while level 11 of chapter 4 stays.
  if (chapter < maxChapter || level <= maxLevelInMaxChapter) return;
  level = 1;
  chapter = maxChapter;
}

void StageManager::serveChange() {
  // Emptied before the change is carried out, so it is served once, and one that is asked for
  // meanwhile waits for the next call. Without a stage the change is lost.
  const std::optional<Change> change = std::exchange(wanted_, std::nullopt);
  if (!change || !curStage_) return;
  GameManager::Instance().isWon = false;  // There is more to win, or the level is played again.
  change->keepsSeed ? roomUtility().AgainstRandom() : roomUtility().CreateRandom(RoomUtility::freshSeed);
  changeStage(change->chapter, change->level);
}

bool StageManager::changeStage(int chapterID, int levelID) {
  if (curStage_) curStage_->Clear();
  curStage_.emplace();
  setChapterInfo(chapterID, levelID);
  // Has to follow setChapterInfo, which may pick a row and overwrite these ids.
  if (GameConfig::Instance().IsUswBossChapterConfig)
    themeConfigID = roomConfigID = monsterConfigID = GameConfig::BossConfigID;
  changeMonsterRefreshMode();

  engine::logInfo("主题：{}, 房间:{}", themeConfigID, roomConfigID);
  const std::optional<LevelDef> def = checkedLevel();
  if (!def) {
    abandonRun();
    return false;
  }
  publishRun();  // The hero's entrance depends on the level's number.
  curStage_->LoadStage(*def);
  // Repeated so that listeners to the event find the state after loading.
  publishRun();
  EventSystem::Instance().PostEvent(EventType::STAGE_CHANGE);
  return true;
}

// Returns nothing, and logs the reasons, if the level can't be built.
std::optional<LevelDef> StageManager::checkedLevel() const {
  const ResourcesManager& tables = ResourcesManager::Instance();
  const ResThemeConfig* theme = tables.GetResThemeConfig(themeConfigID);
  const ResRoomConfig* rooms = tables.GetResRoomConfig(roomConfigID);
  const ResMonsterConfig* monsters = tables.GetResMonsterConfig(monsterConfigID);
  if (!theme || !rooms || !monsters) return std::nullopt;

  const RoomUtility& utility = roomUtility();
  LevelCheck check(utility, triggerAssets_);
  // The level is both first and last, so only this one is checked, not the whole range of the row.
  check.checkLevel({rooms->roomSO, theme->themeSO, *monsters, level, level});
  for (const std::string& fault : check.faults) engine::logError("{}", fault);
  if (!check.faults.empty()) return std::nullopt;
  return LevelDef{.data = utility.loadRoomsSO(rooms->roomSO),
                  .style = utility.loadStyleSO(theme->themeSO),
                  .MonsterGroup = monsters->slots(),
                  .chapter = chapter,
                  .level = level,
                  .levelAdjID = levelAdjID};
}

void StageManager::abandonRun() {
  engine::logError("Level {} of chapter {} can't be built", level, chapter);
  ClearStage();
  GameManager::Instance().IsGameOver = true;
  Player& player = *GameManager::Instance().Player;
  // The exchange sets the stamina to 0, so it can't be given back twice.
  player.Power.AddPower(std::exchange(player.run.stamina, 0));
  UIManager::Instance().PushUI(PanelType::StartChooseLevel);
}

// --- the chapter's rows

void StageManager::setChapterInfo(int chapterID, int levelID) {
  level = levelID;
  // The row is kept while the level stays in its range: with 1 to 5, going from 3 to 4 changes
  // nothing, but 6 picks again.
  if (chapterID != chapter || level < levelRange.x || level > levelRange.y) {
    chapter = chapterID;
    pickRow();
  }
  engine::logInfo("当前章节范围：[{}]", VectorUtils::Vec2IntConverToString(levelRangeInChapter));
  engine::logInfo("当前章的节范围：[{}]", VectorUtils::Vec2IntConverToString(levelRange));
  engine::logInfo("目前在第{}章，第{}节", chapter, level);
}

void StageManager::pickRow() {
  const auto joined = [](Cell a, Cell b) { return Cell(std::min(a.x, b.x), std::max(a.y, b.y)); };
  // If no row fits, this range stays and holds no real level, so the next call picks again.
  levelRange = {-1, -1};
  levelRangeInChapter = {1, 1};
  std::vector<const ResChapter*> candidates;
  for (const ResChapter* row : ResourcesManager::Instance().GetResChapter(chapter)) {
    const Cell levels{row->levelIDs[0], row->levelIDs[1]};
    // Joins all rows, even those without this level: rows for 1 to 5 and 6 to 10 give 1 to 10,
    // while level 4 sets levelRange to 1 to 5.
    levelRangeInChapter = joined(levelRangeInChapter, levels);
    if (level < levels.x || level > levels.y) continue;
    levelRange = candidates.empty() ? levels : joined(levelRange, levels);
    candidates.push_back(row);
  }

  JVRandom random;  // The level's seed doesn't decide the row.
  const WeightedDraw draw = drawByWeight(candidates, &ResChapter::randomWeight, random);
  static const ResChapter noRow;  // Its ids name nothing, so the level is refused.
  // If the draw yields no index, the first candidate is taken.
  const ResChapter& row = candidates.empty() ? noRow : *candidates[draw.index.value_or(0)];
  themeConfigID = row.themeID;
  roomConfigID = row.roomConfigID;
  monsterConfigID = row.monsterConfigID;
  levelAdjID = row.levelAdjID;
  IsForest = monsterConfigID == forestMonsterConfigID;
}

// Any other mode keeps that of the last chapter.
void StageManager::changeMonsterRefreshMode() const {
  constexpr int singleBatches = 1, timedBatches = 2;
  const ResChapterMonsterAdj* row = ResourcesManager::Instance().GetResChapterMonsterAdj(chapter);
  if (row && (row->monsterRefreshMode == singleBatches || row->monsterRefreshMode == timedBatches))
    GameConfig::Instance().IsCreateMonstersForTest = row->monsterRefreshMode == singleBatches;
}

}  // namespace game
