#include "screens/growth/lock_text.h"

#include "engine/core/number_text.h"
#include "framework/text/string_format.h"
#include "ui/ui_texts.h"

namespace game {

// Winning the first battle opens chapter 2 at once, and every later victory opens the next chapter.
std::string lockText(int chapter, std::optional<engine::Color> color) {
  constexpr int openedByFirstBattle = 2, firstBattleText = 509, chapterText = 30;
  UITexts& texts = UITexts::Instance();
  if (chapter <= openedByFirstBattle) return texts.GetUIText(firstBattleText);
  const std::string won = engine::toText(chapter - 1);
  return ParseTool::ParseUIText(texts.GetUIText(chapterText), {color ? ParseTool::ColorText(won, *color) : won});
}

}  // namespace game
