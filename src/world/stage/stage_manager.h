// Leads a run through the levels of its chapter. For each level it picks a row of ResChapter and loads a stage. It
// belongs to the running game, so its chapter, level and row outlast a run. It keeps Player::run up to date.
//
// Triggers, skill effects and panels ask for a new level while the lists of the old one are being iterated. So the
// counters and the result change at once, and the world is rebuilt by serveChange(), once per frame.
//
// If a level can't be built, the faults are logged, the run ends and the start screen opens.
#pragma once

#include <cstdint>
#include <optional>

#include "world/data/cell.h"
#include "world/stage/base_stage.h"

namespace game {

struct TriggerAssets;

class StageManager {
 public:
  explicit StageManager(const TriggerAssets& triggerAssets) : triggerAssets_(triggerAssets) {}

  // --- called by the game state ---
  // Starts the profile's chapter at once. A seed of -1 draws a new one. Returns whether the level was built.
  bool StartStage(int firstLevel, int seed);
  void Update();
  void serveChange();
  void ClearStage();

  // --- requests, which may come at any time ---
  // Returns true if there is no further level; at the end of a chapter its choice opens, if asked for. A call
  // in the same frame as the last, or before that is served, only repeats its result.
  bool changeToNextLevel(bool isToggleToChooseLevel) { return ChangeLevel(level + 1, isToggleToChooseLevel); }
  bool ChangeLevel(int changeLevel, bool isToggleToChooseLevel);
  void ChangeStageAndLevel(int chapterID, int levelID) { wanted_ = Change{chapterID, levelID, false}; }
  void ChangeStageAndLevelWithLoadingUI(int chapterID, int levelID);
  void Against() { wanted_ = Change{chapter, level, true}; }  // the same level from the same seed
  void replayTheLastLevel();  // after the last level of the last chapter, counts from its first level again

  bool hasStage() const { return curStage_.has_value(); }

  // --- other code only reads these ---
  int chapter = -1;
  int level = -1;                  // from 1
  Cell levelRange{-1, -1};         // the levels for which the picked row stays in force
  Cell levelRangeInChapter{1, 1};  // the first and the last level
  int themeConfigID = 0, monsterConfigID = 0, roomConfigID = 0, levelAdjID = 0;
  bool IsForest = true;  // selects the camera of a boss's entrance
  int maxChapter = 0, maxLevelInMaxChapter = 0;

 private:
  struct Change {
    int chapter, level;
    bool keepsSeed;
  };

  bool changeStage(int chapterID, int levelID);
  void setChapterInfo(int chapterID, int levelID);
  void pickRow();
  void changeMonsterRefreshMode() const;
  std::optional<LevelDef> checkedLevel() const;
  void abandonRun();
  void publishRun() const;

  const TriggerAssets& triggerAssets_;
  std::optional<BaseStage> curStage_;
  std::optional<Change> wanted_;
  std::optional<std::int64_t> levelEndedInFrame_;
};

}  // namespace game
