/*
 * Checks the texts and the progress line of the chapter panel against values set directly on the
 * run and the player.
 */
#include "screens/run/chapter_state_panel.h"

#include <gtest/gtest.h>

#include "engine/canvas/image.h"
#include "framework/game_manager.h"
#include "screens/hud_stage.h"
#include "world/stage/stage_manager.h"

namespace game {
namespace {

TEST(ChapterStatePanel, ItNamesTheChapterAndNeverCountsBeyondTheLastLevel) {
  HUDStage stage;
  StageManager& run = *stage.manager.StageManager;
  run.levelRangeInChapter = {1, 10};
  // Level 11 of 10 is shown as 10 / 10, and chapter 0 has a name in place of a number.
  const std::tuple<int, int, const char*, const char*> cases[] = {{2, 3, "2", "3 / 10"},
                                                                  {0, 11, "新手战", "10 / 10"}};
  for (const auto& [chapter, level, chapterText, levelText] : cases) {
    run.chapter = chapter;
    run.level = level;
    // Closes the panel of the case before, so that open() makes it read the new values.
    stage.ui.Reset();
    const auto& panel = stage.open<ChapterStatePanel>(PanelType::ChapterState);
    EXPECT_EQ(panel.ChapterText->text(), chapterText);
    EXPECT_EQ(panel.LevelText->text(), levelText);
  }
}

TEST(ChapterStatePanel, TheLineFollowsTheProgress) {
  HUDStage stage;
  const auto& panel = stage.open<ChapterStatePanel>(PanelType::ChapterState);
  stage.player.run = {.level = 3, .levels = 5, .isInRoom = true, .room = 1, .rooms = 4};
  stage.player.UpdateCurStageProcess();
  stage.frame();
  EXPECT_GT(panel.levelFillImage->fill(), 0.3f);
  // One frame is enough for the line to reach the exact progress, with no gradual filling.
  EXPECT_EQ(panel.levelFillImage->fill(), stage.player.CurBattleProcess());
}

}  // namespace
}  // namespace game
