/*
 * Writes the chapter and level when the panel is entered, and follows the run's progress on every
 * frame after that. Entering sets the fill exactly, while the frame update moves it when the
 * difference is large enough to matter. The three widgets are optional, and each is tested before
 * use.
 */
#include "screens/run/chapter_state_panel.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <string>

#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "framework/game_manager.h"
#include "profile/player.h"
#include "ui/panels/base_ui.h"
#include "ui/ui_texts.h"
#include "world/stage/stage_manager.h"

namespace game {

void ChapterStatePanel::created() {
  if (auto* panel = object().get<BaseUI>()) panel->OnEnterEvent.addForever([this] { UpdateChapterState(); });
}

void ChapterStatePanel::UpdateChapterState() {
  constexpr int firstBattleText = 451;
  const GameManager& game = GameManager::Instance();
  const StageManager& stage = *game.StageManager;
  // Chapter 0 is the first battle and has a name instead of a number.
  if (ChapterText)
    ChapterText->setText(stage.chapter == 0 ? UITexts::Instance().GetUIText(firstBattleText)
                                            : std::to_string(stage.chapter));
  const int last = stage.levelRangeInChapter.y;  // After a victory, the stage has counted beyond it.
  // With ten levels, a stage that has counted on to 11 is still shown as "10 / 10".
  if (LevelText) LevelText->setText(fmt::format("{} / {}", std::min(stage.level, last), last));
  if (levelFillImage) levelFillImage->setFill(game.Player->CurBattleProcess());
}

void ChapterStatePanel::frame() {
  constexpr float smallestStep = 0.01f;
  // Progress beyond the ends is held to the range of a fill before the comparison, so 1.3 counts
  // as 1.
  const float curProcess = std::clamp(GameManager::Instance().Player->CurBattleProcess(), 0.0f, 1.0f);
  // Small differences are skipped to spare updates: from a fill of 0.50, progress of 0.505 changes
  // nothing, while 0.52 is set. The line can thus lag by up to 0.01.
  if (levelFillImage && std::abs(curProcess - levelFillImage->fill()) > smallestStep)
    levelFillImage->setFill(curProcess);
}

const engine::Fields& ChapterStatePanel::fields() {
  using P = ChapterStatePanel;
  static const engine::Fields list = engine::Fields::of<P>({
      {"ChapterText", &P::ChapterText, "the chapter's number, or the name of the first battle"},
      {"LevelText", &P::LevelText, "the level, and the number of levels"},
      {"levelFillImage", &P::levelFillImage, "the image that fills with the run's progress"},
  });
  return list;
}

}  // namespace game
